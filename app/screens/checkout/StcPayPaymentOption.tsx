import { useContext, useRef, useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { InputError } from '../../components/InputError'
import { LetterLimit } from '../../components/letterLimit'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useInputAlignment } from '../../hooks/useInputAlignment'
import { getLatinDigits } from '../../i18n/numbers'
import { StcPayIcon, StcPayPaymentBG } from '../../icons/payment'
import { getTotalsFromBasket } from '../../selectors/checkout'
import { checkoutStcPay } from '../../state/checkout'
import { text } from '../../theme/text'
import { focusField } from '../../utils/focusField'
import { PaymentOption } from './PaymentOption'

/** Phones fill in their own number with its calling code and blanks. */
const readNumber = (text: string) =>
  getLatinDigits(text)
    .replace(/\D/g, '')
    .replace(/^(00)?966/, '0')
    .slice(0, 10)

const isValidPhoneNumber = (phone: string) => /^05\d{8}$/.test(phone)

/** The wallet asks for its number first: the button gives way to a field, and then pays. */
export function StcPayPaymentOption({ isStcPaySelected }: { isStcPaySelected: (isSelected: boolean) => void }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { secondaryText } = useColors()
  const styles = useStcPayStyles()
  const alignment = useInputAlignment()
  const growth = useContext(LetterLimit)
  const total = useSelector(getTotalsFromBasket)?.total
  const [isOpen, setIsOpen] = useState(false)
  const [phone, setPhone] = useState('')
  const [hasPressed, setHasPressed] = useState(false)
  const field = useRef<TextInput>(null)

  function open() {
    setIsOpen(true)
    isStcPaySelected(true)
  }

  function pay() {
    setHasPressed(true)
    isStcPaySelected(true)
    if (!isValidPhoneNumber(phone)) focusField(field)
    else if (total) dispatch(checkoutStcPay(total, phone))
  }

  if (!isOpen)
    return <PaymentOption title={t('paymentScreen.payWith')} icon={<StcPayIcon />} iconName="stc pay" onPress={open} />

  return (
    <View>
      <View style={styles.box}>
        <TextInput
          ref={field}
          autoFocus
          value={phone}
          onChangeText={typed => setPhone(readNumber(typed))}
          onFocus={() => isStcPaySelected(true)}
          accessibilityLabel={t('payWithCardScreen.errors.payment.walletMobileInvalid')}
          placeholder="05XXXXXXXX"
          placeholderTextColor={secondaryText}
          maxFontSizeMultiplier={growth}
          keyboardType="number-pad"
          textContentType="telephoneNumber"
          autoComplete="tel-national"
          style={[styles.input, alignment]}
        />
        <Touchable onPress={pay} style={styles.button}>
          <View style={StyleSheet.absoluteFill}>
            <StcPayPaymentBG />
          </View>
          <Text style={styles.label}>{t('paymentScreen.pay')}</Text>
        </Touchable>
      </View>
      {(phone !== '' || hasPressed) && !isValidPhoneNumber(phone) && (
        <InputError error={t('payWithCardScreen.errors.payment.walletMobileInvalid')} />
      )}
    </View>
  )
}

const useStcPayStyles = createPaletteStyles(palette => ({
  box: {
    flexDirection: 'row',
    minHeight: 60,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.deepRed,
    backgroundColor: palette.white,
  },
  input: { ...text.row, flex: 2, minWidth: 0, paddingHorizontal: 16, paddingVertical: 0, color: palette.maroon },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.deepRed },
  label: { ...text.name, color: palette.white },
}))
