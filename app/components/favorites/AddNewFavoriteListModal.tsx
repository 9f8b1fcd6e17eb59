import { useDispatch } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { addFavoriteListAsync } from '../../state/favorites'
import { ListNameSheet } from './ListNameSheet'

type Props = {
  showModal: boolean
  closeModal: () => void
  /** To the lists that are there. */
  onBackPress: () => void
  productId: number
  quantity: number
}

/** A new list with the product of the page. */
export function AddNewFavoriteListModal({ showModal, closeModal, onBackPress, productId, quantity }: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  if (!showModal) return null
  return (
    <ListNameSheet
      title={t('homeScreen.modal.newFavorite')}
      label={t('homeScreen.modal.nameFavoriteOrder')}
      buttonText={t('homeScreen.modal.confirm')}
      maxLength={25}
      closeModal={closeModal}
      onSubmit={name => dispatch(addFavoriteListAsync({ name, favoriteListProducts: [{ productId, quantity }] }))}
      onBackPress={onBackPress}
    />
  )
}
