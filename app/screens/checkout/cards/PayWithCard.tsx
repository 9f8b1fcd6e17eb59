import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useFetchAllCardsQuery } from '../../../api/cards'
import { createCardToken, useCreateCVVToken } from '../../../api/cardTokens'
import { Checkbox } from '../../../components/Checkbox'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCustomBack } from '../../../hooks/useBackTo'
import { useCheckboxState } from '../../../hooks/useCheckboxState'
import { goBack } from '../../../platform/navigation'
import {
  getPaymentErrors,
  getPaymentGateway,
  getTotalsFromBasket,
  isPaymentBusy,
  isPaymentGatewayLoading,
} from '../../../selectors/checkout'
import { analyticsPaymentFailed } from '../../../state/analytics'
import { checkoutWithCard, resetCheckout, setPaymentGateway } from '../../../state/checkout'
import type { RootState } from '../../../state/rootReducer'
import { text } from '../../../theme/text'
import type { CardInput, NewCard, PaymentCard } from '../../../types/checkout'
import type { RootRoutes } from '../../../types/routes'
import { sanitizeCardInfo } from '../../../utils/cardTypes'
import { gateways } from '../../../utils/gateways'
import { PayButton } from '../PayButton'
import { CardFormPage } from './CardFormPage'
import { useCardForm } from './useCardForm'

/** Pays with a card that is typed in, or with a stored one whose security code is asked for. */
export function PayWithCard({ navigation, route }: StackScreenProps<RootRoutes, 'PayWithCard'>) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = usePayWithCardStyles()
  const savedCard = route.params?.savedCard
  const form = useCardForm(savedCard)
  const { checked, toggle } = useCheckboxState(true)
  const { pay, isTokenising, error } = usePay(savedCard, () => navigation.isFocused())
  const isBusy = [useSelector(isPaymentBusy), useSelector(isPaymentGatewayLoading), isTokenising].includes(true)
  const refusal = useSelector(getPaymentErrors)[0] ?? error
  useCustomBack(route)

  // Deleted on another phone: each press would be refused.
  const { data: cards } = useFetchAllCardsQuery()
  const isGone = savedCard && cards?.every(({ id }) => id !== savedCard.id)
  useEffect(() => {
    if (isGone && !isBusy && navigation.isFocused()) goBack()
  }, [isGone, isBusy, navigation])

  useEffect(() => {
    dispatch(resetCheckout())
    dispatch(setPaymentGateway())
  }, [dispatch])

  return (
    <CardFormPage
      form={form}
      buttonText={t('payWithCardScreen.payWithCardButton')}
      onSubmit={card => void pay(card, checked && !savedCard)}
      isBusy={isBusy}
      refusal={refusal}
      renderButton={props => <PayButton {...props} card={savedCard} />}
    >
      {savedCard ? (
        <Text style={styles.note}>{t('payWithCardScreen.cvvConfirmation')}</Text>
      ) : (
        <Checkbox checked={checked} textLeft={t('payWithCardScreen.saveCard')} onToggle={toggle} />
      )}
    </CardFormPage>
  )
}

/** The card service may want to see the card first: the payment then carries only its token. */
function usePay(savedCard: PaymentCard | undefined, isOpen: () => boolean) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const store = useStore<RootState>()
  const { mutateAsync: createCVVToken } = useCreateCVVToken()
  const [isTokenising, setIsTokenising] = useState(false)
  const [error, setError] = useState<string>()

  async function addToken(card: NewCard): Promise<CardInput | undefined> {
    if (!gateways[getPaymentGateway(store.getState())].takesTokens)
      return savedCard ? { ...savedCard, cvv: card.cvv } : sanitizeCardInfo(card)
    if (savedCard) {
      const { token } = await createCVVToken(card.cvv)
      return { ...savedCard, ...card, checkoutcomToken: token, checkoutcomPaymentToken: savedCard.paymentToken }
    }
    const newCard = sanitizeCardInfo(card)
    return { ...newCard, checkoutcomToken: await createCardToken(newCard) }
  }

  async function pay(card: NewCard, saveCard: boolean) {
    // What the screen shows now is what will be paid.
    const total = getTotalsFromBasket(store.getState())?.total
    setError(undefined)
    setIsTokenising(true)
    try {
      const cardInfo = await addToken(card)
      // A customer who has gone back meanwhile doesn't want to pay.
      if (cardInfo && isOpen()) dispatch(checkoutWithCard(cardInfo, total, saveCard))
    } catch {
      dispatch(analyticsPaymentFailed({ name: 'checkoutcom-tokenization-failed' }))
      setError(t('payWithCardScreen.errors.payment.default'))
    }
    setIsTokenising(false)
  }

  return { pay, isTokenising, error }
}

const usePayWithCardStyles = createPaletteStyles(palette => ({
  note: { ...text.body, color: palette.maroon },
}))
