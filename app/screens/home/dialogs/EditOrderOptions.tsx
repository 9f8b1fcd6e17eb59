import { useMemo } from 'react'
import { shallowEqual, useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { getChannelOffers } from '../../../selectors/channelOffers'
import { getDeliveryLocation, getSelectedSavedLocation } from '../../../selectors/location'
import { getOrderFlow, getPickupRestaurant } from '../../../selectors/orderFlow'
import { getOrderOptions } from '../../../utils/orderOptions'
import { OrderTypeDialog } from './OrderTypeDialog'

/** The same question, asked by the customer: it shows what is chosen now. */
export function EditOrderOptions({ onClose }: { onClose: () => void }) {
  const { t } = useTranslateText()
  const offers = useSelector(getChannelOffers, shallowEqual)
  const flow = useSelector(getOrderFlow)
  const deliveryLocation = useSelector(getDeliveryLocation)
  const selectedSavedLocation = useSelector(getSelectedSavedLocation)
  const pickupRestaurant = useSelector(getPickupRestaurant)
  const options = useMemo(
    () => getOrderOptions(t, { offers, flow, deliveryLocation, selectedSavedLocation, pickupRestaurant }),
    [t, offers, flow, deliveryLocation, selectedSavedLocation, pickupRestaurant],
  )
  return <OrderTypeDialog options={options} onClose={onClose} allowsDisabled />
}
