import { useDispatch } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { setOrderFavoriteName } from '../../state/orders'
import { ListNameSheet } from './ListNameSheet'

type Props = { favoriteName?: string | null; orderId: number; showModal: boolean; closeModal: () => void }

/** Names a past order that the customer wants to find again. */
export function RenameFavoriteModal({ favoriteName, orderId, showModal, closeModal }: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  if (!showModal) return null
  return (
    <ListNameSheet
      title={t('homeScreen.modal.renameFavoriteOrder')}
      label={t('homeScreen.labelRenameYourFavoriteOrder')}
      buttonText={t('homeScreen.modal.renameFavoriteOrder')}
      name={favoriteName ?? ''}
      closeModal={closeModal}
      onSubmit={name => dispatch(setOrderFavoriteName(orderId, name))}
    />
  )
}
