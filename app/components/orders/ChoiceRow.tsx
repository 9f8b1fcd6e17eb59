import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'
import { Text } from '../Text'
import { DashedRule } from './AsterixRow'
import { RowLayout } from './RowLayout'

type Props = {
  sign?: ReactNode
  /** With what it costs on top. */
  choice: string
  /** Printed on a receipt, below the dish that contains its price. */
  isPrinted?: boolean
  /** On a receipt: it follows another choice. */
  hasRule?: boolean
}

/** One choice below the dish that it was made for. */
export function ChoiceRow({ sign, choice, isPrinted = false, hasRule = false }: Props) {
  const styles = useChoiceRowStyles()
  const description = (
    <View style={styles.choice}>
      {sign}
      <Text style={[styles.text, isPrinted && styles.printed]}>{choice.trim()}</Text>
    </View>
  )
  if (!isPrinted) return description
  return (
    <>
      {hasRule && <DashedRule />}
      <RowLayout second={description} />
    </>
  )
}

const useChoiceRowStyles = createPaletteStyles(palette => ({
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { ...text.body, flexShrink: 1, color: palette.secondaryText },
  // On the yellow of the receipt.
  printed: { color: palette.maroon },
}))
