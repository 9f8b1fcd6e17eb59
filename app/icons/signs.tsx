import { StyleSheet, View, type ColorValue } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { colors } from '../theme/colors'
import { Drawing, type Size } from './Drawing'

type SignProps = { color?: ColorValue; size?: Size }
type FilledSignProps = { fillColor?: ColorValue; size?: Size }

export const PlusIcon = ({ fillColor, size = '13' }: FilledSignProps) => (
  <Drawing box={[11, 11]} size={size} stroke={fillColor} strokeWidth={1.84} testID="PlusIcon">
    <Path d="M5.5 1.77v7.46M1.77 5.5h7.46" />
  </Drawing>
)

export const MinusIcon = ({ fillColor }: { fillColor?: ColorValue }) => (
  <Drawing box={[13, 13]} stroke={fillColor} strokeWidth={2.17} testID="MinusIcon">
    <Path d="M2.09 6.5h8.82" />
  </Drawing>
)

const Cross = ({ color, size }: SignProps) => (
  <Drawing box={[30, 30]} size={size} stroke={color} strokeWidth={3}>
    <Path d="M7 7l16 16M23 7L7 23" />
  </Drawing>
)

export const CloseButton = ({ fillColor = colors.white, size = '20' }: FilledSignProps) => (
  <View style={closeButtonStyles.container}>
    <Cross color={fillColor} size={size} />
  </View>
)

export function CloseIcon({ size = 20 }: { size?: Size }) {
  const { tarvenIconRed } = useColors()
  return <Cross color={tarvenIconRed} size={size} />
}

export function CancelIcon() {
  const { tarvenIconRed } = useColors()
  return (
    <Drawing box={[30, 30]} stroke={tarvenIconRed}>
      <Circle cx={15} cy={15} r={12} />
      <Path d="M11 11l8 8M19 11l-8 8" />
    </Drawing>
  )
}

/** It has room around it: its size is that of the circle or box it stands in. */
export const TickIcon = ({ color, size }: SignProps) => (
  <Drawing size={size} stroke={color} strokeWidth={1.7}>
    <Path d="M7.4 12.3l3.1 3.1 6.1-6.3" />
  </Drawing>
)

export function SmallTickIcon() {
  const { text } = useColors()
  return (
    <Drawing size={14} stroke={text} strokeWidth={2.5}>
      <Path d="M5 12.5l4.7 4.7L19 7.5" />
    </Drawing>
  )
}

/** On a saved card that is chosen. */
export function TickMarkSelected() {
  const { tarvenIconRed, white } = useColors()
  return <TickMark ground={tarvenIconRed} color={white} ring={white} />
}

export function TickMarkUnselected() {
  const { almostWhite, gray } = useColors()
  // A white one would be lost beside the card, on the white page.
  return <TickMark ground={almostWhite} color={gray} ring={gray} />
}

const TickMark = ({ ground, color, ring }: Record<'ground' | 'color' | 'ring', ColorValue>) => (
  <Drawing size={30} stroke={color}>
    <Circle cx={12} cy={12} r={11.2} fill={ground} stroke={ring} strokeWidth={1.6} />
    <Path d="M7.5 12.3l3.2 3.2 5.8-6.5" />
  </Drawing>
)

const closeButtonStyles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center', alignSelf: 'center' },
})
