import { useAtomValue } from 'jotai'
import { useCallback } from 'react'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { navigate } from '../../platform/navigation'
import { lineItemsTotal } from '../../selectors/basket'
import { getBasketDiscount, getBasketTotal } from '../../selectors/basketTotal'
import { isDiscountsEnabled, isUpsellingEnabled } from '../../selectors/configuration'
import { isBasketLoadingAtom } from '../../state/atoms'
import { BasketDiscount } from './BasketDiscount'
import { BasketLines } from './BasketLines'
import { CheckoutSheet } from './CheckoutSheet'
import { UpSellingList } from './UpSellingList'
import { useConfirmBasket } from './useConfirmBasket'
import { useSoldOutBasket } from './useSoldOutBasket'

const openProduct = (productId: string) => navigate('Item', { productId: Number(productId) })

/** The basket of a customer who orders alone. */
export function OwnBasketSheet() {
  const { t } = useTranslateText()
  const { quantityTotal } = useSelector(lineItemsTotal)
  const total = useSelector(getBasketTotal)
  const discount = useSelector(getBasketDiscount)
  const isBusy = useAtomValue(isBasketLoadingAtom)
  const confirm = useConfirmBasket()
  useSoldOutBasket()
  const hasDiscounts = useSelector(isDiscountsEnabled)
  const hasSuggestions = useSelector(isUpsellingEnabled)
  const editItem = useCallback((lineItemId: number) => navigate('Item', { lineItemId }), [])
  return (
    <CheckoutSheet
      titles={{ open: t('checkoutScreen.basket'), closed: t('checkoutScreen.viewBasket') }}
      quantity={quantityTotal}
      total={total - discount}
      isBusy={isBusy}
      onConfirm={confirm}
      offers={hasSuggestions && <UpSellingList onPressItem={openProduct} />}
    >
      {hasDiscounts && <BasketDiscount />}
      <BasketLines onEditItem={editItem} />
    </CheckoutSheet>
  )
}
