import { useAtomValue } from 'jotai'
import { useCallback, useRef, useState } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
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
import { LINE_HEIGHT } from './LineItem'
import { UpSellingList } from './UpSellingList'
import { useConfirmBasket } from './useConfirmBasket'

const openProduct = (productId: string) => navigate('Item', { productId: Number(productId) })

/** The basket of a customer who orders alone. */
export function OwnBasketSheet() {
  const { t } = useTranslateText()
  const { quantityTotal } = useSelector(lineItemsTotal)
  const total = useSelector(getBasketTotal)
  const discount = useSelector(getBasketDiscount)
  const isBusy = useAtomValue(isBasketLoadingAtom)
  const confirm = useConfirmBasket()
  const hasDiscounts = useSelector(isDiscountsEnabled)
  const hasSuggestions = useSelector(isUpsellingEnabled)
  const { areOffersLow, onLinesLayout, onOffersLayout } = useRoomForLines()
  const offers = hasSuggestions && (
    <View onLayout={onOffersLayout}>
      <UpSellingList onPressItem={openProduct} />
    </View>
  )
  const editItem = useCallback((lineItemId: number) => navigate('Item', { lineItemId }), [])
  return (
    <CheckoutSheet
      titles={{ open: t('checkoutScreen.basket'), closed: t('checkoutScreen.viewBasket') }}
      quantity={quantityTotal}
      total={total - discount}
      isBusy={isBusy}
      onConfirm={confirm}
      offers={!areOffersLow && offers}
    >
      {hasDiscounts && <BasketDiscount />}
      <View onLayout={onLinesLayout} style={styles.lines}>
        <BasketLines
          onEditItem={editItem}
          footer={areOffersLow ? <View style={styles.offers}>{offers}</View> : undefined}
        />
      </View>
    </CheckoutSheet>
  )
}

const TWO_LINES = 2 * LINE_HEIGHT

/** Where no two dishes would be in sight above the suggestions, these scroll along with the dishes. */
function useRoomForLines() {
  const [areOffersLow, setAreOffersLow] = useState(false)
  const offersHeight = useRef(0)
  return {
    areOffersLow,
    onOffersLayout: ({ nativeEvent }: LayoutChangeEvent) => void (offersHeight.current = nativeEvent.layout.height),
    onLinesLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setAreOffersLow(layout.height - (areOffersLow ? offersHeight.current : 0) < TWO_LINES),
  }
}

const styles = StyleSheet.create({ lines: { flex: 1 }, offers: { paddingHorizontal: 20, paddingTop: 12 } })
