import { useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { showDialog } from '../../platform/dialogs'
import { getProductByIdOrVariationId } from '../../selectors/catalogue'
import { getFavoritesOrders } from '../../selectors/orders'
import { doLoadOrderToBasket } from '../../state/basket'
import { markFavorite } from '../../state/orders'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { PlacedOrder } from '../../types/orders'
import { CardRow } from '../CardRow'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { OverflowMenu } from './OverflowMenu'
import { PictureCard } from './PictureCard'
import { productRepresentingOrder } from './productRepresentingOrder'
import { RenameFavoriteModal } from './RenameFavoriteModal'

/** Orders that the customer has marked. A tap puts one into the basket. */
export function FavoriteOrderCarousel() {
  const orders = useSelector(getFavoritesOrders)
  const [openId, setOpenId] = useState<number>()
  const [renamed, setRenamed] = useState<PlacedOrder>()
  const closeMenu = () => setOpenId(undefined)
  return (
    <>
      <CardRow>
        {orders.map(order => (
          <FavoriteOrderCarouselItem
            key={order.id}
            order={order}
            optionsVisible={order.id === openId}
            handleOptionsPress={() => setOpenId(order.id === openId ? undefined : order.id)}
            onDelete={closeMenu}
            onRenamePress={() => {
              setRenamed(order)
              closeMenu()
            }}
          />
        ))}
      </CardRow>
      {renamed && (
        <RenameFavoriteModal
          showModal
          orderId={renamed.id}
          favoriteName={renamed.favoriteName}
          closeModal={() => setRenamed(undefined)}
        />
      )}
    </>
  )
}

type ItemProps = {
  order: PlacedOrder
  optionsVisible: boolean
  handleOptionsPress: () => void
  onDelete: () => void
  onRenamePress: () => void
}

function FavoriteOrderCarouselItem({ order, optionsVisible, handleOptionsPress, onDelete, onRenamePress }: ItemProps) {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const styles = useItemStyles()
  const picture = useSelector(
    (state: RootState) =>
      productRepresentingOrder(order, ({ productId }) => getProductByIdOrVariationId(state, Number(productId)))
        ?.imageUrl,
  )
  const total = useCountryPrice(order.total, locale)

  const askToDelete = () =>
    void showDialog({
      title: t('favoriteActions.promptTitle'),
      message: t('favoriteActions.prompt'),
      buttons: [
        { text: t('favoriteActions.cancel'), style: 'cancel' },
        {
          text: t('favoriteActions.ok'),
          onPress: () => {
            dispatch(markFavorite(order.id, false, 'home'))
            onDelete()
          },
        },
      ],
    })

  return (
    <PictureCard
      name={order.favoriteName ?? ''}
      uri={picture}
      onPress={() => dispatch(doLoadOrderToBasket(order, 'home'))}
      end={<FormattedMoneyText formattedTotal={total} style={styles.total} />}
      over={
        <OverflowMenu
          visible={optionsVisible}
          handleOptionsPress={handleOptionsPress}
          options={[
            { label: t('favoriteActions.rename'), icon: 'edit', onPress: onRenamePress },
            { label: t('favoriteActions.delete'), icon: 'trash', onPress: askToDelete },
          ]}
        />
      }
    />
  )
}

const useItemStyles = createPaletteStyles(palette => ({
  total: { ...text.body, ...text.medium, color: palette.deepRed },
}))
