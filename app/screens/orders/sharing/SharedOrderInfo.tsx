import { useSelector } from 'react-redux'
import { getTelephoneNumberDisplay } from '../../../selectors/session'
import type { PlacedOrder } from '../../../types/orders'
import { QrCodeDetails } from '../QrCodeDetails'
import { SharedReceipt } from './SharedReceipt'

/** The page with the code, for somebody else. */
export const SharedOrderInfo = ({ order, onDone }: { order: PlacedOrder; onDone: () => void }) => (
  <SharedReceipt order={order} onDone={onDone}>
    <QrCodeDetails order={order} telephone={useSelector(getTelephoneNumberDisplay)} dynamicColor={false} />
  </SharedReceipt>
)
