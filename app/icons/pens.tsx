import { type ColorValue } from 'react-native'
import { Circle, G, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { baseColors } from '../theme/colors'
import { Drawing, type DrawingProps } from './Drawing'

type PenProps = DrawingProps & { color?: ColorValue }

const Pen = () => <Path d="M16.2 4.3a2.1 2.1 0 0 1 3 0l.5.5a2.1 2.1 0 0 1 0 3L8.5 19 4 20l1-4.5zM13.8 6.7l3.5 3.5" />

/** Stands lower than its box, in line with the text beside it. */
export const EditIcon = ({ color = baseColors.maroon, ...props }: PenProps) => (
  <Drawing stroke={color} style={{ marginBottom: -14 }} {...props}>
    <Pen />
  </Drawing>
)

export const EditPenIcon = ({ color }: { color?: ColorValue }) => (
  <Drawing size={14} stroke={color} strokeWidth={2.5}>
    <Pen />
  </Drawing>
)

export function EditPenCircleIcon({ color, width = 40, height = 40 }: Pick<PenProps, 'color' | 'width' | 'height'>) {
  const { white } = useColors()
  return (
    <Drawing box={[40, 40]} width={width} height={height} stroke={color ?? white}>
      <Circle cx={20} cy={20} r={20} fill={color ?? white} fillOpacity={0.35} stroke="none" />
      <G x={8} y={8}>
        <Pen />
      </G>
    </Drawing>
  )
}

export const EditCarIcon = () => (
  <Drawing box={[30, 30]} stroke="#fff">
    <Circle cx={15} cy={15} r={15} fill="#fff" fillOpacity={0.35} stroke="none" />
    <Circle cx={15} cy={15} r={12.5} fill="#A4A4A4" fillOpacity={0.25} stroke="none" />
    <G x={6} y={6} scale={0.75}>
      <Pen />
    </G>
  </Drawing>
)

export const TrashIcon = ({ color = baseColors.maroon }: { color?: ColorValue }) => (
  <Drawing stroke={color}>
    <Path d="M4 6.5h16M9 6.5V5a1.5 1.5 0 0 1 1.5-1.5h3A1.5 1.5 0 0 1 15 5v1.5M6 6.5l.8 12.1a2 2 0 0 0 2 1.9h6.4a2 2 0 0 0 2-1.9L18 6.5M10 11v5M14 11v5" />
  </Drawing>
)
