import { View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'
import { Text } from '../Text'

const PIECES = [
  'children',
  'childrenAge',
  'childrenCal',
  'adults',
  'adultsAge',
  'adultsNeeds',
  'adultsCal',
  'individual',
] as const

/** How much a person needs in a day. Every other piece of the sentence is bold. */
export function CaloriesReference() {
  const { t } = useTranslateText()
  const styles = useReferenceStyles()
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {PIECES.map((piece, place) => (
          <Text key={piece} style={place % 2 === 0 ? styles.bold : styles.text}>
            {t(`itemScreen.caloriesReference.${piece}`)}
          </Text>
        ))}
      </Text>
    </View>
  )
}

const useReferenceStyles = createPaletteStyles(palette => {
  const small = { fontSize: 12, lineHeight: 21, color: palette.maroon }
  return {
    box: { marginTop: 8, padding: 12, borderRadius: 3, backgroundColor: palette.almostWhite },
    text: { ...text.caption, ...small },
    bold: { ...text.caption, ...text.bold, ...small },
  }
})
