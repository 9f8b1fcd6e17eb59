import type { Ref } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { rise } from '../../../components/glide'
import { useColors } from '../../../contexts/colors'
import type { PlacedOrder, ReceiptLine } from '../../../types/orders'
import { isOrderCancelled } from '../../../utils/orders'
import type { PullUpPanelControls } from '../PullUpPanel'
import { RECEIPT_REST, ReceiptPanel } from '../receipt/ReceiptPanel'
import { InstructionsPanel } from './InstructionsPanel'

type Props = {
  order: PlacedOrder
  instructions?: Ref<PullUpPanelControls>
  restShare?: number
  /** Of an archived order, which brings its dishes with it. */
  lineItems?: ReceiptLine[]
}

/** What lies over the lower edge of a ticket: the receipt, and how to drive through. */
export function OrderDetail({ order, instructions, restShare = RECEIPT_REST, lineItems }: Props) {
  return (
    <Animated.View entering={rise} style={StyleSheet.absoluteFill} pointerEvents="box-none">
      <ReceiptPanel
        order={order}
        lineItems={lineItems}
        isCancelled={isOrderCancelled(order)}
        restShare={restShare}
        page={useColors().deepRed}
      />
      {order.deliveryMethod === 'online_drive_thru' && <InstructionsPanel ref={instructions} />}
    </Animated.View>
  )
}
