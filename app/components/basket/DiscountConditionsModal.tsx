import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { getDiscountedItemQualifiers } from '../../selectors/discounts'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import { mapDiscountQualifiers } from '../../utils/discounts'
import { BottomButton } from '../BottomButton'
import { FormattedMoneyText, labelOnPhones } from '../FormattedMoneyText'
import { OrderOptionTitle } from '../OrderOptionTitle'
import { OrderTypeModal } from '../OrderTypeModal'
import { Text } from '../Text'

type Props = { productId: number; closeModal: () => void }

/** From which total on the offer for a dish counts, and how often. */
export function DiscountConditionsModal({ productId, closeModal }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useConditionsStyles()
  const qualifiers = useSelector((state: RootState) => getDiscountedItemQualifiers(state, productId))
  const { minimum_basket_value: minimum = 0, usage_limit: times } = mapDiscountQualifiers(qualifiers)
  const title = t('discount.offerConditions')
  const money = useCountryPrice(minimum, locale)
  return (
    <OrderTypeModal title={title} closeModal={closeModal}>
      <OrderOptionTitle isBack title={title} closeModal={closeModal} />
      <View style={styles.content}>
        <View style={styles.conditions}>
          <Text
            accessibilityLabel={labelOnPhones(`${t('discount.condition1')} ${money.amount} ${money.currencySymbol}`)}
            style={styles.text}
          >
            {t('discount.condition1')}
            <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={12} style={styles.sum} />
          </Text>
          {times !== undefined && (
            <Text style={styles.text}>{t('discount.condition2', { times: getLocalisedNumber(times, locale) })}</Text>
          )}
        </View>
        <BottomButton buttonText={t('discount.close')} onPress={closeModal} />
      </View>
    </OrderTypeModal>
  )
}

const useConditionsStyles = createPaletteStyles(palette => ({
  content: { minHeight: 224, justifyContent: 'space-between', gap: 20, paddingHorizontal: 20 },
  conditions: { gap: 8 },
  text: { ...text.body, color: palette.maroon },
  sum: { ...text.medium, color: palette.maroon },
}))
