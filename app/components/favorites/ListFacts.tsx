import { View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { useLetterGrowth } from '../letterLimit'
import { Text } from '../Text'

type Props = {
  count: number
  total: number
  /** On the page that shows all of them. */
  isSmall?: boolean
}

/** "3 items • 42.00", or one below the other where they don't fit. */
export function ListFacts({ count, total, isSmall = false }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useListFactsStyles()
  const money = useCountryPrice(total, locale)
  const itemsLength = getLocalisedNumber(count, locale)
  const [items = ''] = t('favoritesScreen.itemsLengthAndPrice', { itemsLength }).split('•')
  const style = isSmall ? styles.smallText : styles.text
  const dot = DOT * useLetterGrowth()
  return (
    <View style={styles.facts}>
      <Text style={[style, { marginEnd: dot }]}>{items.trim()}</Text>
      {/* At the beginning of a line the dot lies beyond the edge, where nobody sees it. */}
      <View style={[styles.price, { marginStart: -dot }]}>
        <Text style={[style, styles.dot, { width: dot }]}>•</Text>
        <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={isSmall ? 11.5 : undefined} style={style} />
      </View>
    </View>
  )
}

/** Its room at usual sizes. */
const DOT = 12

const useListFactsStyles = createPaletteStyles(palette => ({
  facts: { flexDirection: 'row', flexWrap: 'wrap', overflow: 'hidden' },
  price: { flexDirection: 'row' },
  dot: { textAlign: 'center' },
  text: { ...text.body, color: palette.secondaryText },
  smallText: { ...text.caption, lineHeight: 18, color: palette.secondaryText },
}))
