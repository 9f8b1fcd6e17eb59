import type { ComponentProps } from 'react'
import { Circle, G, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type DrawingProps } from './Drawing'

/** A step of a guide: an icon of the 24 grid on a pale disc. */
export function GuideStep({ children, ...props }: DrawingProps & Pick<ComponentProps<typeof G>, 'children'>) {
  const { cedar10, tarvenIconRed } = useColors()
  return (
    <Drawing box={[51, 51]} stroke={tarvenIconRed} {...props}>
      <Circle cx={25.131} cy={25.357} r={25.064} fill={cedar10} stroke="none" />
      <G x={11.9} y={12.2} scale={1.1}>
        {children}
      </G>
    </Drawing>
  )
}

/** Leads from one step to the next. */
export function StepIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing box={[4, 24]} stroke={tarvenIconRed} strokeWidth={2.5} strokeDasharray="0.01 5.5">
      <Path d="M2 1.5v22" />
    </Drawing>
  )
}
