import { useTranslateText } from '../../contexts/locale'
import { inStoreOrderModalData } from '../../utils/inStoreOrders'
import { PopupModal, PopupText } from '../PopupModal'

type Props = { name: keyof typeof inStoreOrderModalData; onClose: () => void }

/** Tells about ordering inside a restaurant, or why it can't be done. */
export function InStoreOrderPopup({ name, onClose }: Props) {
  const { t } = useTranslateText()
  const { title, body, cancelButton } = inStoreOrderModalData[name]
  return (
    <PopupModal title={t(title)} buttonText={t(cancelButton)} onClose={onClose}>
      <PopupText>{t(body)}</PopupText>
    </PopupModal>
  )
}
