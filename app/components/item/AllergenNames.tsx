import { View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { text } from '../../theme/text'
import type { AllergenLabel } from '../../utils/allergens'
import { Text } from '../Text'
import { AllergenIcon } from './AllergenIcon'

/** What a dish contains, in words, and what the customer should do with that. */
export function AllergenNames({ allergenData }: { allergenData: AllergenLabel[] }) {
  const { t } = useTranslateText()
  const styles = useAllergenNamesStyles()
  const hasLargeLetters = useHasLargeLetters()
  return (
    <>
      <View style={styles.list}>
        {allergenData.map(label => (
          <View key={label.name} style={[styles.entry, hasLargeLetters && styles.ownRow]}>
            <View style={styles.icon}>
              <AllergenIcon label={label} />
            </View>
            <Text style={styles.text}>{t(label.name)}</Text>
          </View>
        ))}
      </View>
      <Text style={styles.text}>
        <Text style={styles.bold}>{t('allergensPopup.allergensDisclaimerTitle')}</Text>
        {t('allergensPopup.allergensDisclaimerContent')}
      </Text>
    </>
  )
}

const useAllergenNamesStyles = createPaletteStyles(palette => ({
  list: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, columnGap: 12 },
  entry: { flexGrow: 1, flexBasis: '40%', flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 28 },
  ownRow: { flexBasis: '100%' },
  icon: { width: 24, alignItems: 'center' },
  text: { ...text.body, flexShrink: 1, color: palette.maroon },
  bold: { ...text.body, ...text.bold, color: palette.maroon },
}))
