import { createContext, useCallback, useContext, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PlacedOrder } from '../../../types/orders'
import { ArrivalFlowSharedOrderInfo } from './ArrivalFlowSharedOrderInfo'
import { SharedOrderInfo } from './SharedOrderInfo'

const receipts = { classic: SharedOrderInfo, arrival: ArrivalFlowSharedOrderInfo }

type Share = (order: PlacedOrder, look: keyof typeof receipts) => void

const ShareContext = createContext<Share>(() => undefined)

/** For the share button of a ticket. A press while the last one is still drawn changes nothing. */
export function useShareOrder(order: PlacedOrder, look: keyof typeof receipts = 'arrival') {
  const share = useContext(ShareContext)
  return () => share(order, look)
}

/** Lets the tickets of a screen be passed on: the receipt for it is drawn below the screen, outside all that scrolls. */
export function OrderSharing({ children }: { children: ReactNode }) {
  const [shared, setShared] = useState<{ order: PlacedOrder; look: keyof typeof receipts }>()
  const share = useCallback<Share>((order, look) => setShared(running => running ?? { order, look }), [])
  const Receipt = shared && receipts[shared.look]
  return (
    <ShareContext value={share}>
      <View style={styles.screen}>
        {children}
        {Receipt && <Receipt order={shared.order} onDone={() => setShared(undefined)} />}
      </View>
    </ShareContext>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } })
