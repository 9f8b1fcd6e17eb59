import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { getLocalisedNumber } from '../../i18n/numbers'
import { HomeFavoriteIcon } from '../../icons/menu'
import { settings } from '../../platform/settings'
import { getAllProductsById } from '../../selectors/catalogue'
import { getCurrentProductLists, getTotalPricesForFavorites } from '../../selectors/favorites'
import { addFavoriteProductToListsAsync, updateFavoriteItem } from '../../state/favorites'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { FavoriteProductList } from '../../types/favorites'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { PictureRow } from '../PictureRow'
import { Text } from '../Text'

type Props = { favoriteList: FavoriteProductList; productId: number; quantity: number; isLoading: boolean }

/** A list with a heart, filled when the product is in it. */
export function FavoriteList({ favoriteList, productId, quantity, isLoading }: Props) {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const styles = useFavoriteListStyles()
  const { id, name, favoriteListProducts } = favoriteList
  const [first] = favoriteListProducts
  const picture = useSelector((state: RootState) => first && getAllProductsById(state)[first.productId]?.imageUrl)
  const isProductInList = useSelector((state: RootState) => id in getCurrentProductLists(state))
  const total = useSelector((state: RootState) => getTotalPricesForFavorites(state)[id] ?? 0)
  const money = useCountryPrice(total, locale)

  function toggle() {
    if (isLoading) return
    dispatch(updateFavoriteItem({ favoriteListId: id, productId, quantity }))
    dispatch(addFavoriteProductToListsAsync(productId, quantity))
  }

  return (
    <PictureRow
      accessibilityRole="checkbox"
      aria-checked={isProductInList}
      title={name}
      uri={picture || settings.FAVORITE_LIST_DEFAULT_IMAGE}
      text={
        <View style={styles.facts}>
          <Text style={styles.text}>
            {t('favoritesScreen.itemsLengthAndPrice', {
              itemsLength: getLocalisedNumber(favoriteListProducts.length, locale),
            })}
          </Text>
          <FormattedMoneyText formattedTotal={money} style={styles.text} />
        </View>
      }
      sign={<HomeFavoriteIcon size={30} fillHeart={isProductInList} />}
      onPress={toggle}
    />
  )
}

const useFavoriteListStyles = createPaletteStyles(palette => ({
  facts: { flexDirection: 'row', flexWrap: 'wrap' },
  text: { ...text.body, color: palette.secondaryText },
}))
