import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { text } from '../../theme/text'
import { FormattedMoneyText, labelOnPhones } from '../FormattedMoneyText'
import { Text } from '../Text'

type Props = {
  /** What the basket must be worth. */
  target: number
  total: number
  /** The dish that becomes cheaper. */
  title: string
}

/** From which total on the offer for a dish counts, until it does. */
export function OfferGoal({ target, total, title }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useOfferGoalStyles()
  const money = useCountryPrice(target, locale)
  if (target - total < 1) return <Text style={styles.text}>{t('discount.eligibleRewardsAdded')}</Text>
  const start = t('discount.basketReaches')
  const end = t('discount.youWillEnjoy', { item: title })
  return (
    <Text
      accessibilityLabel={labelOnPhones(`${start} ${money.amount} ${money.currencySymbol} ${end}`)}
      style={styles.text}
    >
      {`${start} `}
      <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={12} style={styles.sum} />
      {` ${end}`}
    </Text>
  )
}

const useOfferGoalStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.maroon },
  sum: { ...text.medium, color: palette.maroon },
}))
