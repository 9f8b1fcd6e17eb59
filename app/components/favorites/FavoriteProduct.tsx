import { useEffect, useRef, useState } from 'react'
import Animated from 'react-native-reanimated'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { HomeFavoriteIcon } from '../../icons/menu'
import { navigate } from '../../platform/navigation'
import { errorsSelector } from '../../selectors/errors'
import { getCurrentProductListsForBatch, getFavoriteLists } from '../../selectors/favorites'
import { isUserAuthenticated } from '../../selectors/session'
import { productHeartIconPressed } from '../../state/analytics'
import { filterAndCopyListsByFavoriteProduct, setFavoriteListsAsync } from '../../state/favorites'
import { Touchable, type TouchableProps } from '../Touchable'
import { AddFavoriteListModal } from './AddFavoriteListModal'
import { AddNewFavoriteListModal } from './AddNewFavoriteListModal'
import { useHeartbeat } from './useHeartbeat'

type Props = {
  productId: number
  /** For a list that the product enters. */
  quantity: number
  size: number
  style?: TouchableProps['style']
}

/** One sheet leaves before the next one comes. */
const PAUSE = 400

/** The heart of a product: filled when it is in one of the customer's lists. */
export function FavoriteProduct({ productId, quantity: chosen, size, style }: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const lists = useSelector(getFavoriteLists)
  const isFavorite = useSelector(getCurrentProductListsForBatch).length > 0
  const isSignedIn = useSelector(isUserAuthenticated)
  const [open, setOpen] = useState<'lists' | 'newList'>()
  if (open && !isSignedIn) setOpen(undefined)
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined)
  useErrorHandler(useSelector(errorsSelector)?.errors, undefined, t('favoritesScreen.errorTitle'))

  useEffect(() => void dispatch(setFavoriteListsAsync()), [dispatch])
  useEffect(() => void dispatch(filterAndCopyListsByFavoriteProduct(productId)), [dispatch, lists, productId])
  useEffect(() => () => clearTimeout(pause.current), [])

  const heart = useHeartbeat()

  function press() {
    heart.beat()
    if (!isSignedIn) {
      navigate('Auth', { screen: 'Login' })
      return
    }
    setOpen('lists')
    dispatch(productHeartIconPressed())
  }

  const close = () => setOpen(undefined)
  const change = (next: typeof open) => () => {
    close()
    pause.current = setTimeout(() => setOpen(next), PAUSE)
  }
  // A line that is about to be removed still shows 0.
  const favorite = { productId, quantity: Math.max(1, chosen) }

  return (
    <>
      <Touchable
        accessibilityLabel={t('favoritesScreen.favorite')}
        aria-pressed={isFavorite}
        onPress={press}
        style={style}
      >
        <Animated.View style={heart.style}>
          <HomeFavoriteIcon size={size} fillHeart={isFavorite} />
        </Animated.View>
      </Touchable>
      <AddFavoriteListModal
        {...favorite}
        showListModal={open === 'lists'}
        closeListModal={close}
        showAddNewListModal={change('newList')}
      />
      <AddNewFavoriteListModal
        {...favorite}
        showModal={open === 'newList'}
        closeModal={close}
        onBackPress={change('lists')}
      />
    </>
  )
}
