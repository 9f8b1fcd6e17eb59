import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { text } from '../../theme/text'
import { FormattedMoneyText } from '../FormattedMoneyText'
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
  return (
    <Text style={styles.text}>
      {`${t('discount.basketReaches')} `}
      <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={12} style={styles.sum} />
      {` ${t('discount.youWillEnjoy', { item: title })}`}
    </Text>
  )
}

const useOfferGoalStyles = createPaletteStyles(palette => ({
  text: { ...text.body, color: palette.maroon },
  sum: { ...text.medium, color: palette.maroon },
}))
