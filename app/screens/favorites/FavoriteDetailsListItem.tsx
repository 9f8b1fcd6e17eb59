import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { ProductAmount } from '../../components/basket/ProductAmount'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { PictureRow } from '../../components/PictureRow'
import { SwipeRow } from '../../components/SwipeRow'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { getPriceNow } from '../../selectors/basketTotal'
import { getAllProductsById, getBranchProductsById } from '../../selectors/catalogue'
import { getCurrentListProducts, getFavoriteListByAvailability, getProductQuantity } from '../../selectors/favorites'
import { decrementQuantity, deleteFavoriteListItemsAsync, incrementQuantity } from '../../state/favorites'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { FavoriteListProduct } from '../../types/favorites'

type Props = { item: FavoriteListProduct; isSelected: boolean; onSelect: () => void }

/** A dish of a list. The selected one can be had more often. */
export function FavoriteDetailsListItem({ item, isSelected, onSelect }: Props) {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const styles = useItemStyles()
  const { id, productId } = item
  const sold = useSelector(getBranchProductsById)[productId]
  const known = useSelector(getAllProductsById)[productId]
  const isAvailable = useSelector((state: RootState) => getFavoriteListByAvailability(state, item)) && !!sold
  const quantity = getProductQuantity(item, useSelector(getCurrentListProducts))
  const price = useCountryPrice(
    useSelector((state: RootState) => sold && getPriceNow(state, sold)),
    locale,
  )
  const isOpen = isSelected && isAvailable
  return (
    <SwipeRow deleteText={t('checkoutScreen.deleteButton')} onDelete={() => dispatch(deleteFavoriteListItemsAsync(id))}>
      <PictureRow
        enableGestureTouch
        height={90}
        title={`${getLocalisedNumber(quantity, locale)}  ${sold?.name ?? known?.name ?? ''}`}
        uri={sold?.imageUrl ?? known?.imageUrl}
        disabled={!isAvailable}
        aria-expanded={isOpen}
        isSelected={isOpen}
        onPress={onSelect}
        end={
          <View style={styles.end}>
            {isAvailable ? (
              <FormattedMoneyText
                formattedTotal={price}
                currencySymbolFontSize={13.5}
                style={[styles.price, isOpen && text.bold]}
              />
            ) : (
              <Text style={styles.unavailable}>{t('homeScreen.menuAvailability.unavailable')}</Text>
            )}
            {isOpen && (
              <View style={styles.stepper}>
                <ProductAmount
                  newIPPDesign
                  quantity={quantity}
                  minimumQuantity={1}
                  hitSlop={10}
                  onReduce={() => dispatch(decrementQuantity(id))}
                  onAdd={() => dispatch(incrementQuantity(id))}
                />
              </View>
            )}
          </View>
        }
      />
    </SwipeRow>
  )
}

const useItemStyles = createPaletteStyles(palette => ({
  end: { alignItems: 'flex-end', gap: 8 },
  // Phones would take its sides from the width of the whole row, and leave no room for the name.
  stepper: { width: 90 },
  price: { ...text.row, color: palette.deepRed },
  unavailable: { ...text.body, color: palette.secondaryText },
}))
