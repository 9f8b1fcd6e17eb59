import { Circle, Path, Rect } from 'react-native-svg'
import { useColors } from '../../contexts/colors'
import { Drawing } from '../../icons/Drawing'

const WIDTH = 264
const HEIGHT = 34
const places = [22, WIDTH / 2, WIDTH - 22]

/** Three steps, all of them done. */
export function StatusIcon() {
  const { deepRed, white, dullWhite } = useColors()
  const middle = HEIGHT / 2
  return (
    <Drawing box={[WIDTH, HEIGHT]} width={WIDTH} height={HEIGHT} style={centred}>
      <Rect width={WIDTH} height={HEIGHT} rx={middle} fill={white} stroke="none" />
      <Path d={`M${places[0]} ${middle}H${places[2]}`} stroke={dullWhite} strokeWidth={2} />
      {places.map(x => (
        <Circle key={x} cx={x} cy={middle} r={10} fill={deepRed} stroke="none" />
      ))}
      {places.map(x => (
        <Path key={x} d={`M${x - 4.5} ${middle + 0.2}l3 3 6-6`} stroke={white} strokeWidth={2} />
      ))}
    </Drawing>
  )
}

const centred = { alignSelf: 'center' } as const
