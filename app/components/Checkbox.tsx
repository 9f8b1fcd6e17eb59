import type { StyleProp, ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Text } from './Text'
import { Tick } from './Tick'
import { Touchable } from './Touchable'

type Props = {
  checked?: boolean
  textLeft?: string
  onToggle: () => void
  containerStyle?: StyleProp<ViewStyle>
  testID?: string
}

/** Words, and behind them a tick. The whole row can be pressed. */
export function Checkbox({ checked = false, textLeft, onToggle, containerStyle, testID }: Props) {
  const styles = useCheckboxStyles()
  return (
    <Touchable
      testID={testID}
      accessibilityRole="checkbox"
      aria-checked={checked}
      onPress={onToggle}
      style={[styles.row, containerStyle]}
    >
      {!!textLeft && <Text style={styles.text}>{textLeft}</Text>}
      <Tick isOn={checked} size={30} />
    </Touchable>
  )
}

const useCheckboxStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 44 },
  text: { ...text.body, flexShrink: 1, color: palette.maroon },
}))
