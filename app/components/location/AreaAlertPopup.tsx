import { useState } from 'react'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getAllAreaAlerts, getPickupAreaAlerts } from '../../selectors/areaAlerts'
import { Popup, PopupLayer, PopupText } from '../PopupModal'

/** What the chain has to say about the customer's area. Closing one notice closes all. */
export function AreaAlertPopup({ isDeliveryFlow = false }: { isDeliveryFlow?: boolean }) {
  const { t, locale } = useTranslateText()
  const alerts = useSelector(isDeliveryFlow ? getAllAreaAlerts : getPickupAreaAlerts)
  const [isClosed, setIsClosed] = useState(false)
  // Once there was nothing to say, what comes next is new.
  if (isClosed && alerts.length === 0) setIsClosed(false)
  if (isClosed || alerts.length === 0) return null

  const title = t('homeScreen.areaAlerts.title')
  const close = () => setIsClosed(true)
  return (
    <PopupLayer label={title} onClose={close}>
      {alerts.map(({ id, englishMessage, arabicMessage }) => (
        <Popup key={id} title={title} buttonText={t('homeScreen.areaAlerts.close')} onClose={close}>
          <PopupText>{locale === 'en' ? englishMessage : arabicMessage}</PopupText>
        </Popup>
      ))}
    </PopupLayer>
  )
}
