import type { ComponentType } from 'react'
import { View } from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { DropdownIcon } from '../icons/header'
import { text as textRoles } from '../theme/text'
import { Text } from './Text'
import { Touchable } from './Touchable'

export type SelectFieldProps = { text: string; onPress: () => void }

/** What opens a picker; a screen may give it another look. */
export type PickerTrigger = ComponentType<SelectFieldProps>

/** A field that is chosen, not typed. */
export function SelectField({ text, onPress }: SelectFieldProps) {
  const { maroon } = useColors()
  const styles = useSelectFieldStyles()
  return (
    <Touchable aria-haspopup="dialog" onPress={onPress} style={styles.field}>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.arrow}>
        <DropdownIcon color={maroon} />
      </View>
    </Touchable>
  )
}

const useSelectFieldStyles = createPaletteStyles(palette => ({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    borderBottomWidth: 1,
    borderBottomColor: palette.maroon,
  },
  text: { ...textRoles.row, flexShrink: 1, color: palette.maroon },
  arrow: { transform: [{ rotate: '180deg' }] },
}))
