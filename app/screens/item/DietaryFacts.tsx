import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { SaltIcon, WalkIcon } from '../../icons/nutrition'
import { text } from '../../theme/text'

/** How long it takes to burn the dish, and whether it holds much salt. */
export function DietaryFacts({ burnTime, showSaltIcon }: { burnTime: number; showSaltIcon: boolean }) {
  const { t, locale } = useTranslateText()
  const styles = useDietaryFactsStyles()
  return (
    <>
      <Fact icon={<WalkIcon size={30} />}>
        {t('itemScreen.dietaryInfoPopup.estimatedBurnTime')}
        <Text style={styles.bold}>{t('itemScreen.minsWalk', { time: getLocalisedNumber(burnTime, locale) })}</Text>
      </Fact>
      {showSaltIcon && (
        <Fact icon={<SaltIcon size={30} />}>{t('itemScreen.dietaryInfoPopup.saltIconDescription')}</Fact>
      )}
    </>
  )
}

function Fact({ icon, children }: { icon: ReactNode; children: ReactNode }) {
  const styles = useDietaryFactsStyles()
  return (
    <View style={styles.row}>
      {icon}
      <Text style={styles.text}>{children}</Text>
    </View>
  )
}

const useDietaryFactsStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { ...text.body, flex: 1, color: palette.maroon },
  bold: { ...text.body, ...text.bold, color: palette.maroon },
}))
