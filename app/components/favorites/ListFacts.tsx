import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { countOne } from '../../i18n/translate'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { Text } from '../Text'

type Props = {
  count: number
  total: number
  /** On the page that shows all of them. */
  isSmall?: boolean
}

/** "3 items • 42.00". */
export function ListFacts({ count, total, isSmall = false }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useListFactsStyles()
  const money = useCountryPrice(total, locale)
  const itemsLength = getLocalisedNumber(count, locale)
  const style = isSmall ? styles.smallText : styles.text
  return (
    <Text style={style}>
      {isSmall
        ? countOne(`${itemsLength} ${t('favoritesScreen.items')} • `)
        : t('favoritesScreen.itemsLengthAndPrice', { itemsLength })}
      <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={isSmall ? 11.5 : undefined} style={style} />
    </Text>
  )
}

const useListFactsStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.secondaryText },
  smallText: { ...text.caption, lineHeight: 18, color: palette.secondaryText },
}))
