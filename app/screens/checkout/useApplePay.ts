import { useEffect, useRef, useState } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useExchangeApplePayTokenMutation } from '../../api/cardTokens'
import { createApplePaymentRequest, isApplePayAvailable } from '../../api/paymentModules'
import { useTranslateText } from '../../contexts/locale'
import { translate } from '../../i18n/translate'
import { showDialog } from '../../platform/dialogs'
import { getApplePayPaymentGateway, getIsApplePayEnabled } from '../../selectors/checkout'
import { getMoneyCountry } from '../../selectors/countries'
import { getLocale, isUserAuthenticated } from '../../selectors/session'
import { analyticsPaymentFailed } from '../../state/analytics'
import { checkoutApplePay } from '../../state/checkout'
import { raiseSentryError } from '../../state/errors'
import type { RootState } from '../../state/rootReducer'
import { DEFAULT_COUNTRY, getCurrencyCodeForCountry } from '../../utils/countries'
import { gateways } from '../../utils/gateways'
import { convertMoney } from '../../utils/money'

const UNSUPPORTED = 'apple_pay_unsupported'
const TOKEN_FAILED = 'ApplePay Checkout.com payment tokenisation failed'

const getCode = (failure: unknown) => (failure instanceof Error && 'code' in failure ? failure.code : undefined)

/** Whether Apple Pay is offered, and the way to pay with it. Meanwhile nothing else may be pressed. */
export function useApplePay() {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const { t } = useTranslateText()
  const isEnabled = useSelector(getIsApplePayEnabled)
  const gateway = useSelector(getApplePayPaymentGateway)
  const country = useSelector(getMoneyCountry)
  const locale = useSelector(getLocale)
  const { mutateAsync: exchange } = useExchangeApplePayTokenMutation()
  const [isShown, setIsShown] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)

  useEffect(() => {
    if (!isEnabled) return undefined
    let isAsking = true
    void isApplePayAvailable(gateway).then(isAvailable => isAsking && setIsShown(isAvailable))
    return () => void (isAsking = false)
  }, [isEnabled, gateway])

  /** The customer pays in Apple's own sheet; the card service gives a token for what came of it. */
  async function payInSheet(amount: number) {
    const getSession = () => isUserAuthenticated(store.getState())
    const session = getSession()
    const data = await createApplePaymentRequest({
      amount: String(convertMoney(amount, country)),
      countryCode: country ?? DEFAULT_COUNTRY.countryCode,
      currencyCode: getCurrencyCodeForCountry(country),
      merchantLabel: translate('checkout.merchantLabel', { locale }),
    })
    const payment = data ? (JSON.parse(data) as object | null) : null
    if (!payment) return
    const { token } = await exchange(payment)
    // Also for a customer who has gone to another screen by now: in the sheet they have paid.
    if (getSession() === session) dispatch(checkoutApplePay(amount, token))
  }

  function tellFailure(failure: unknown) {
    const message = failure instanceof Error ? failure.message : ''
    dispatch(raiseSentryError(failure instanceof Error ? failure : String(failure)))
    dispatch(analyticsPaymentFailed({ name: message || TOKEN_FAILED }))
    const isUnsupported = getCode(failure) === UNSUPPORTED
    void showDialog({
      title: t(`payWithCardScreen.errors.payment.${isUnsupported ? 'applePayUnsupportedCard' : 'paymentFailed'}`),
    })
  }

  async function pay(amount = 0) {
    if (!amount || isRunning.current) return
    const { applePay } = gateways[gateway]
    if (applePay === 'module') {
      dispatch(checkoutApplePay(amount))
    } else if (applePay === 'sheet') {
      isRunning.current = true
      setIsBusy(true)
      await payInSheet(amount).catch(tellFailure)
      isRunning.current = false
      setIsBusy(false)
    } else {
      dispatch(raiseSentryError('Unrecognised gateway'))
      dispatch(analyticsPaymentFailed({ name: 'Unrecognised gateway' }))
    }
  }

  // The server may have taken it back since the phone was asked.
  return { isShown: isShown && isEnabled, isBusy, pay }
}
