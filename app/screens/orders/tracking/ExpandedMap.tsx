import type { StackScreenProps } from '@react-navigation/stack'
import { useAtomValue } from 'jotai'
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useCachedDriverStatusQuery, useCachedOrderQuery } from '../../../api/orders'
import { Card } from '../../../components/Card'
import { OutlineButton } from '../../../components/OutlineButton'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { close } from '../../../platform/navigation'
import { sliderCurrentAtom } from '../../../state/atoms'
import type { RootRoutes } from '../../../types/routes'
import { getBranchText } from '../../../utils/branches'
import { isDriverOnTheWay } from '../../../utils/orders'
import { DriverMap } from '../map/DriverMap'
import { CardHeader } from './CardHeader'
import { TrackingDelivery } from './TrackingDelivery'
import { useListedOrder } from './useListedOrder'

// By its name: another screen may lie above it, and the customer may just be leaving it.
const leave = () => close('ExpandedMap')

/** The driver's map over the whole screen. It follows what the order's screen below it hears. */
export function ExpandedMap({ route }: StackScreenProps<RootRoutes, 'ExpandedMap'>) {
  const { t } = useTranslateText()
  const styles = useMapStyles()
  const { bottom } = useSafeAreaInsets()
  const [cardHeight, setCardHeight] = useState(0)
  const receipt = useAtomValue(sliderCurrentAtom)
  const { orderId } = route.params
  const listed = useListedOrder(orderId)
  const { data = listed } = useCachedOrderQuery(orderId)
  const order = data?.order
  const { data: driver } = useCachedDriverStatusQuery(order?.tarvenIdentifier ?? '')

  const isOnItsWay = !!order && isDriverOnTheWay(order)
  useEffect(() => {
    if (!isOnItsWay) leave()
  }, [isOnItsWay])

  if (!order || !driver) return null
  const showInvoice = () => {
    receipt?.show()
    leave()
  }
  return (
    <View style={styles.screen}>
      {/* It opens with driver and door above the card. */}
      {cardHeight > 0 && <DriverMap driverStatus={driver} isExpanded coveredHeight={cardHeight} />}
      <View
        pointerEvents="box-none"
        style={[styles.place, { paddingBottom: Math.max(30, bottom + 12) }]}
        onLayout={({ nativeEvent }) => setCardHeight(nativeEvent.layout.height)}
      >
        <Card>
          <CardHeader order={order} branchText={getBranchText(order.branch)} />
          <TrackingDelivery order={order} statusHistory={data.statusHistory ?? []} canTrackDriver isExpanded={false} />
          <OutlineButton
            label={t('orderScreen.newDeliveryDesign.showInvoice')}
            onPress={showInvoice}
            style={styles.invoice}
          />
        </Card>
      </View>
    </View>
  )
}

const useMapStyles = createPaletteStyles(palette => ({
  screen: { flex: 1 },
  place: { position: 'absolute', bottom: 0, start: 0, end: 0, paddingHorizontal: 12 },
  invoice: { margin: 16, marginTop: 0, borderWidth: 2, borderColor: palette.receiptYellow },
}))
