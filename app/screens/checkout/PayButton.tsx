import { useEffect } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { BottomButton, mainButtonFontSize, type BottomButtonProps } from '../../components/BottomButton'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { keepLeftToRight } from '../../i18n/direction'
import { noteClosedLayer } from '../../platform/doubleTap'
import { getTotalsFromBasket } from '../../selectors/checkout'
import { text } from '../../theme/text'
import type { PaymentCard } from '../../types/checkout'

type Props = Pick<BottomButtonProps, 'onPress' | 'disabled' | 'isLoading'> & { buttonText: string; card?: PaymentCard }

/** Says how much is paid, and with which stored card: both may lie out of sight behind the bar. */
export function PayButton({ buttonText, card, ...props }: Props) {
  const { t, locale } = useTranslateText()
  const styles = usePayButtonStyles()
  const total = useSelector(getTotalsFromBasket)?.total
  const price = useCountryPrice(total, locale)
  const digits = card?.cardNumber.slice(-4)
  // A finger that is on its way can't mean what has just come: the button itself, another price or another card.
  useEffect(noteClosedLayer, [total, digits])
  const spoken = [
    total !== undefined && `${price.amount} ${price.currencySymbol}`,
    digits && `${t('cardsScreen.ending')} ${digits}`,
  ]
  return (
    <BottomButton
      {...props}
      accessibilityLabel={buttonText}
      accessibilityHint={spoken.filter(Boolean).join(', ')}
      buttonText={
        <View style={styles.labels}>
          <Text style={styles.label}>{buttonText}</Text>
          <View style={styles.details}>
            {total !== undefined && (
              <FormattedMoneyText formattedTotal={price} style={styles.detail} currencySymbolFontSize={12} />
            )}
            {digits && <Text style={styles.detail}>{keepLeftToRight(`•••• ${digits}`)}</Text>}
          </View>
        </View>
      }
    />
  )
}

const usePayButtonStyles = createPaletteStyles(palette => ({
  labels: { flexShrink: 1, alignItems: 'center' },
  label: { ...text.name, fontSize: mainButtonFontSize, textAlign: 'center', color: palette.white },
  details: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 12 },
  detail: { ...text.caption, ...text.medium, color: palette.white },
}))
