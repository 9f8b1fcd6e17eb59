import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { useCustomBack } from '../../../hooks/useBackTo'
import { goBack } from '../../../platform/navigation'
import { getPaymentMethodErrors, isLoadingPaymentMethod } from '../../../selectors/checkout'
import { addPaymentMethod, clearAddPaymentMethod } from '../../../state/paymentMethods'
import type { NewCard } from '../../../types/checkout'
import type { RootRoutes } from '../../../types/routes'
import { CardFormPage } from './CardFormPage'
import { useCardForm } from './useCardForm'

/** Stores a card for later payments. */
export function AddCard({ navigation, route }: StackScreenProps<RootRoutes, 'AddCard'>) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const form = useCardForm()
  const isSaving = useSelector(isLoadingPaymentMethod)
  const refusal = useSelector(getPaymentMethodErrors)[0]
  useCustomBack(route)
  useEffect(() => () => void dispatch(clearAddPaymentMethod()), [dispatch])

  function leave() {
    // The customer may have gone meanwhile, and another screen would be closed.
    if (navigation.isFocused()) (route.params?.onBack ?? goBack)()
  }

  return (
    <CardFormPage
      form={form}
      buttonText={route.params?.buttonText ?? t('saveCardScreen.saveCard')}
      onSubmit={(card: NewCard) => dispatch(addPaymentMethod(card, leave))}
      isBusy={isSaving}
      refusal={refusal}
    />
  )
}
