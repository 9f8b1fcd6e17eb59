import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { userLineItems } from '../../selectors/basket'
import { getBasketTotal } from '../../selectors/basketTotal'
import { getFirstDiscountedItemWithDetails } from '../../selectors/discounts'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import { mapDiscountQualifiers } from '../../utils/discounts'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { ProgressBar } from '../ProgressBar'
import { OfferGoal } from './OfferGoal'

const getOffer = (state: RootState) => getFirstDiscountedItemWithDetails(state, userLineItems(state))

/** At the bar's start stands one unit of the currency, not nothing. */
const START = 100

/** How far the basket is from the discount of its first line that has one. */
export function BasketDiscount() {
  const offer = useSelector(getOffer)
  const target = mapDiscountQualifiers(offer?.discount.discountQualifiers).minimum_basket_value
  return target && offer?.item.title ? <Progress target={target} title={offer.item.title} /> : null
}

function Progress({ target, title }: { target: number; title: string }) {
  const { locale } = useTranslateText()
  const styles = useBannerStyles()
  const total = useSelector(getBasketTotal)
  const formattedTarget = useCountryPrice(target, locale)
  return (
    <View style={styles.banner}>
      <OfferGoal target={target} total={total} title={title} />
      <ProgressBar progress={total / target} />
      <View style={styles.ends}>
        <FormattedMoneyText
          formattedTotal={useCountryPrice(START, locale)}
          currencySymbolFontSize={11}
          style={styles.end}
        />
        <FormattedMoneyText formattedTotal={formattedTarget} currencySymbolFontSize={11} style={styles.end} />
      </View>
    </View>
  )
}

const useBannerStyles = createPaletteStyles(palette => ({
  banner: {
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.beige,
    backgroundColor: palette.white,
    boxShadow: `0 0 6px ${palette.black10}`,
  },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { ...text.caption, color: palette.secondaryText },
}))
