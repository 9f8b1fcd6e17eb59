import type { ColorValue } from 'react-native'
import { Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type DrawingProps, type Size } from './Drawing'
import { HEART } from './motifs'

type HomeMenuIconProps = Pick<DrawingProps, 'fillOpacity'> & { fillColor?: ColorValue; size?: Size }

/** The menu: a burger. */
export function HomeMenuIcon({ fillColor, fillOpacity, size }: HomeMenuIconProps) {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing size={size} fill={fillColor ?? tarvenIconRed} fillOpacity={fillOpacity}>
      <Path d="M12 3.5c5 0 9 2.7 9 6.2 0 .7-.5 1.3-1.2 1.3H4.2C3.5 11 3 10.4 3 9.7c0-3.5 4-6.2 9-6.2zM3.3 13h17.4a1.3 1.3 0 0 1 0 2.6H3.3a1.3 1.3 0 0 1 0-2.6zM4 17.6h16c.6 0 1 .4 1 1a3 3 0 0 1-3 2.9H6a3 3 0 0 1-3-2.9c0-.6.4-1 1-1z" />
    </Drawing>
  )
}

/** A burger with a drink. */
export function ComboIcon({ color }: { color?: ColorValue }) {
  const { white } = useColors()
  return (
    <Drawing stroke={color ?? white}>
      <Path d="M13 8h9l-1 11.2a2 2 0 0 1-2 1.8h-3M17.5 8l.8-5h2.2" />
      <Path d="M2 14.5C2 11.7 4.2 10 7.5 10s5.5 1.7 5.5 4.5zM2.5 17.7h10M3 21h9" />
    </Drawing>
  )
}

type HeartProps = { color?: ColorValue; size?: Size; fillHeart?: boolean }

export function HomeFavoriteIcon({ color, size, fillHeart = false }: HeartProps) {
  const { tarvenIconRed } = useColors()
  const heartColor = color ?? tarvenIconRed
  return (
    <Drawing size={size} stroke={heartColor} fill={fillHeart ? heartColor : 'none'}>
      <Path d={HEART} />
    </Drawing>
  )
}

/** The heart of an order ticket: an outline, white once the order is a favourite. */
export const FavoriteHeartIcon = ({ size, makeHeartIconWhite }: { size?: Size; makeHeartIconWhite?: boolean }) => (
  <HomeFavoriteIcon color="#fff" size={size} fillHeart={makeHeartIconWhite} />
)

/** The heart in a disc on a favourite card, filled when `state` is on. */
export const FavoriteIcon = ({ size, state = false }: { size?: Size; state?: boolean }) => (
  <Drawing box={[30, 30]} size={size} fill="#fff">
    <Path
      fillOpacity={0.35}
      fillRule="evenodd"
      d="M15 0a15 15 0 1 1 0 30 15 15 0 0 1 0-30zM15 22.5c-2.9-2.1-7.5-5.6-7.5-9.6a4.1 4.1 0 0 1 7.5-2.3 4.1 4.1 0 0 1 7.5 2.3c0 4-4.6 7.5-7.5 9.6z"
    />
    {state && (
      <Path d="M15 22.5c-2.9-2.1-7.5-5.6-7.5-9.6a4.1 4.1 0 0 1 7.5-2.3 4.1 4.1 0 0 1 7.5 2.3c0 4-4.6 7.5-7.5 9.6z" />
    )}
  </Drawing>
)

export function ViewAllIcon() {
  const { tarvenBrightRed } = useColors()
  return (
    <Drawing box={[24, 16]} stroke={tarvenBrightRed}>
      <Path d="M2 2h20M2 6h20M2 10h20M2 14h12" />
    </Drawing>
  )
}
