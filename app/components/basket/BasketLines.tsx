import { useCallback, useEffect, useRef, type ReactElement, type RefObject } from 'react'
import { FlatList, View } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { showDialog } from '../../platform/dialogs'
import { getBasketLine, userLineItems } from '../../selectors/basket'
import { getIsUpsellClicked } from '../../selectors/upselling'
import { clearBasket, deleteBasket } from '../../state/basket'
import { setClickUpsellProduct } from '../../state/checkout'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { UserLineItem } from '../../types/basket'
import { EmptyNote } from '../EmptyNote'
import { Text } from '../Text'
import { Touchable } from '../Touchable'
import { BasketLine } from './BasketLine'

type Props = { onEditItem: (lineId: number) => void; footer?: ReactElement }

/** The customer's own basket, line by line. */
export function BasketLines({ onEditItem, footer }: Props) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useBasketLinesStyles()
  const lines = useSelector(userLineItems)
  const onDelete = useDeleteLine()
  const list = useRef<FlatList<UserLineItem>>(null)
  useShowSuggestion(list)
  const renderItem = useCallback(
    ({ item }: { item: UserLineItem }) => <BasketLine line={item} onPress={onEditItem} onDelete={onDelete} />,
    [onEditItem, onDelete],
  )
  const askToClear = () =>
    showDialog({
      title: t('checkoutScreen.removeAll.modalTitle'),
      message: t('checkoutScreen.removeAll.modalBody'),
      buttons: [
        { text: t('checkoutScreen.removeAll.cancel'), style: 'cancel' },
        { text: t('checkoutScreen.removeAll.button'), style: 'destructive', onPress: () => dispatch(clearBasket()) },
      ],
    })
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      ref={list}
      // A tap on the clock of an iPhone leads the menu behind it to its top.
      scrollsToTop={false}
      data={lines}
      keyExtractor={getKey}
      renderItem={renderItem}
      ItemSeparatorComponent={Separator}
      ListEmptyComponent={<EmptyNote text={t('checkoutScreen.groupOrder.notAddedItems')} />}
      ListFooterComponent={
        <>
          <Separator />
          {lines.length > 0 && (
            <Touchable pressedLook="faded" onPress={() => void askToClear()} style={styles.removeAll}>
              <Text style={styles.removeAllText}>{t('checkoutScreen.removeAll.button')}</Text>
            </Touchable>
          )}
          {footer}
        </>
      }
      style={styles.list}
    />
  )
}

const getKey = ({ id }: UserLineItem) => String(id)

export const Separator = () => <View style={useBasketLinesStyles().separator} />

/** A suggestion that was just taken stands at the end. */
function useShowSuggestion(list: RefObject<FlatList<UserLineItem> | null>) {
  const dispatch = useDispatch()
  const isTaken = useSelector(getIsUpsellClicked)
  useEffect(() => {
    if (!isTaken) return undefined
    const wait = setTimeout(() => {
      list.current?.scrollToEnd()
      dispatch(setClickUpsellProduct(false))
    }, 300)
    return () => clearTimeout(wait)
  }, [isTaken, list, dispatch])
}

/** The row closes before it goes. By then its number may be that of another dish, which stays. */
function useDeleteLine() {
  const store = useStore<RootState>()
  return useCallback(
    (line: UserLineItem) => {
      if (userLineItems(store.getState()).length === 1) {
        store.dispatch(clearBasket())
        return
      }
      setTimeout(() => {
        const current = getBasketLine(store.getState(), line.id)
        if (String(current?.productId) === line.productId) store.dispatch(deleteBasket({ lineId: line.id }))
      }, 100)
    },
    [store],
  )
}

const useBasketLinesStyles = createPaletteStyles(palette => ({
  list: { flex: 1 },
  separator: { height: 1, backgroundColor: palette.beige },
  removeAll: { alignSelf: 'center', marginTop: 18, marginBottom: 12, paddingHorizontal: 20, paddingVertical: 12 },
  removeAllText: { ...text.row, color: palette.deepRed },
}))
