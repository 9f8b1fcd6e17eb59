import { useContext, useId } from 'react'
import { TextInput, View, type TextInputProps } from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { useInputAlignment } from '../hooks/useInputAlignment'
import { text } from '../theme/text'
import { screenHeight } from '../utils/layoutSizes'
import { InputError } from './InputError'
import { LetterLimit } from './letterLimit'
import { Text } from './Text'

type Props = Omit<TextInputProps, 'style'> & { inputLabel: string; error?: string }

/** A box for several lines, with its label above and its error below. */
export function InputTextWithBorder({ inputLabel, error = '', ...props }: Props) {
  const labelId = useId()
  const { secondaryText } = useColors()
  const styles = useBorderedInputStyles()
  const alignment = useInputAlignment()
  return (
    <View style={styles.container}>
      <Text nativeID={labelId} style={styles.label}>
        {inputLabel}
      </Text>
      <TextInput
        multiline
        maxLength={1000}
        submitBehavior="blurAndSubmit"
        accessibilityLabel={inputLabel}
        aria-labelledby={labelId}
        placeholderTextColor={secondaryText}
        maxFontSizeMultiplier={useContext(LetterLimit)}
        {...props}
        style={[styles.input, alignment]}
      />
      <InputError error={error} />
    </View>
  )
}

const useBorderedInputStyles = createPaletteStyles(palette => ({
  container: { gap: 8 },
  label: { ...text.label, textTransform: 'uppercase', color: palette.maroon },
  input: {
    ...text.row,
    minHeight: screenHeight / 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.lightMaroon,
    backgroundColor: palette.white,
    color: palette.maroon,
    textAlignVertical: 'top',
  },
}))
