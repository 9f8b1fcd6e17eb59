import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { Text } from '../Text'

/** "3 items • 42.00". */
export function ListFacts({ count, total }: { count: number; total: number }) {
  const { t, locale } = useTranslateText()
  const styles = useListFactsStyles()
  const money = useCountryPrice(total, locale)
  return (
    <Text style={styles.text}>
      {t('favoritesScreen.itemsLengthAndPrice', { itemsLength: getLocalisedNumber(count, locale) })}
      <FormattedMoneyText formattedTotal={money} style={styles.text} />
    </Text>
  )
}

const useListFactsStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.secondaryText },
}))
