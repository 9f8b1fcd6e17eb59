import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { HomeFavoriteIcon } from '../../icons/menu'
import { settings } from '../../platform/settings'
import { getAllProductsById } from '../../selectors/catalogue'
import { getCurrentProductLists, getTotalPricesForFavorites } from '../../selectors/favorites'
import { addFavoriteProductToListsAsync, updateFavoriteItem } from '../../state/favorites'
import type { RootState } from '../../state/rootReducer'
import type { FavoriteProductList } from '../../types/favorites'
import { PictureRow } from '../PictureRow'
import { ListFacts } from './ListFacts'

type Props = { favoriteList: FavoriteProductList; productId: number; quantity: number; isLoading: boolean }

/** A list with a heart, filled when the product is in it. */
export function FavoriteList({ favoriteList, productId, quantity, isLoading }: Props) {
  const dispatch = useDispatch()
  const { id, name, favoriteListProducts } = favoriteList
  const [first] = favoriteListProducts
  const picture = useSelector((state: RootState) => first && getAllProductsById(state)[first.productId]?.imageUrl)
  const isProductInList = useSelector((state: RootState) => id in getCurrentProductLists(state))
  const total = useSelector((state: RootState) => getTotalPricesForFavorites(state)[id] ?? 0)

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
      text={<ListFacts count={favoriteListProducts.length} total={total} />}
      sign={
        <View style={isLoading && waiting}>
          <HomeFavoriteIcon size={30} fillHeart={isProductInList} />
        </View>
      }
      onPress={toggle}
    />
  )
}

const waiting = { opacity: 0.5 }
