import { useAtomValue } from 'jotai'
import { useCallback } from 'react'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { navigate } from '../../platform/navigation'
import { lineItemsTotal } from '../../selectors/basket'
import { getBasketDiscount, getBasketTotal } from '../../selectors/basketTotal'
import { isBasketLoadingAtom } from '../../state/atoms'
import { BasketLines } from './BasketLines'
import { CheckoutSheet } from './CheckoutSheet'
import { useConfirmBasket } from './useConfirmBasket'

/** The basket of a customer who orders alone. */
export function OwnBasketSheet() {
  const { t } = useTranslateText()
  const { quantityTotal } = useSelector(lineItemsTotal)
  const total = useSelector(getBasketTotal)
  const discount = useSelector(getBasketDiscount)
  const isBusy = useAtomValue(isBasketLoadingAtom)
  const confirm = useConfirmBasket()
  const editItem = useCallback((lineItemId: number) => navigate('Item', { lineItemId }), [])
  return (
    <CheckoutSheet
      titles={{ open: t('checkoutScreen.basket'), closed: t('checkoutScreen.viewBasket') }}
      quantity={quantityTotal}
      total={total - discount}
      isBusy={isBusy}
      onConfirm={confirm}
    >
      <BasketLines onEditItem={editItem} />
    </CheckoutSheet>
  )
}
