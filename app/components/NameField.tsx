import { useState } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { useForAMoment } from '../hooks/useForAMoment'
import { text } from '../theme/text'
import { filterBadWords } from '../utils/textFilters'
import { InputText, type InputTextProps } from './InputText'
import { Text } from './Text'

type Props = Pick<InputTextProps, 'inputLabel' | 'inputLabelSize' | 'placeholder' | 'maxLength' | 'testID'> & {
  value: string
  onChangeText: (name: string) => void
  /** Takes the place of a name that may not appear, and is selected, so that the next letter replaces it. */
  replacement: string
  /** Says so. */
  warning: string
  /** What else is to be said of the name. */
  note?: string | false
  onSubmitEditing?: () => void
}

/** A name that others may read. */
export function NameField({ value, maxLength, onChangeText, replacement, warning, note, ...input }: Props) {
  const styles = useNameFieldStyles()
  const [isWarned, setIsWarned] = useForAMoment(false)
  const [isSelected, setIsSelected] = useState(false)

  function change(typed: string) {
    const isBad = filterBadWords(typed)
    setIsWarned(isBad)
    setIsSelected(isBad)
    onChangeText(isBad ? replacement : typed)
  }

  return (
    <View>
      <InputText
        lastField
        selectTextOnFocus
        textTheme="dark"
        textContentType="name"
        returnKeyType="done"
        value={value}
        // The name may be longer from before. Android would show only its beginning, while all of it is sent, and an
        // iPhone would refuse to make it shorter.
        maxLength={maxLength && Math.max(maxLength, value.length)}
        onChangeText={change}
        selection={isSelected ? { start: 0, end: value.length } : undefined}
        // Selected once: from then on the customer may place the caret.
        onSelectionChange={() => setIsSelected(false)}
        {...input}
      />
      {(isWarned || note) && (
        <Text accessibilityRole="alert" style={styles.warning}>
          {isWarned ? warning : note}
        </Text>
      )}
    </View>
  )
}

const useNameFieldStyles = createPaletteStyles(palette => ({
  warning: { ...text.caption, marginTop: -12, marginBottom: 12, color: palette.maroon },
}))
