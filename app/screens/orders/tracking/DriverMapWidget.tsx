import { useEffect, useRef } from 'react'
import { useSelector } from 'react-redux'
import { useFetchDriverStatusQuery } from '../../../api/orders'
import { Card } from '../../../components/Card'
import { navigate } from '../../../platform/navigation'
import { getMapViewUpdateFrequency } from '../../../selectors/configuration'
import type { PlacedOrder } from '../../../types/orders'
import { isOnMap } from '../../../utils/driver'
import { DriverMap } from '../map/DriverMap'

/** Stands in until the configuration has arrived. */
const DEFAULT_INTERVAL = 10_000

type Props = {
  order: PlacedOrder
  /** The order's screen is the one that is shown. The large map opens by itself, but never over another screen. */
  isFocused: boolean
  /** Somebody looks at this map or the large one. */
  isWatched: boolean
}

/** Where the driver is, in small. It alone asks the server; the large map and the contact follow what it hears. */
export function DriverMapWidget({ order, isFocused, isWatched }: Props) {
  const interval = useSelector(getMapViewUpdateFrequency)
  const { data } = useFetchDriverStatusQuery(
    order.tarvenIdentifier,
    interval > 0 ? interval : DEFAULT_INTERVAL,
    isWatched,
  )
  const driver = isOnMap(data) ? data : undefined
  const open = () => navigate('ExpandedMap', { orderId: order.id })

  const hasDriver = !!driver
  const hadDriver = useRef(false)
  useEffect(() => {
    if (hasDriver && !hadDriver.current && isFocused) navigate('ExpandedMap', { orderId: order.id })
    hadDriver.current = hasDriver
  }, [hasDriver, isFocused, order.id])

  return (
    driver && (
      <Card>
        <DriverMap driverStatus={driver} isExpanded={false} onPress={open} />
      </Card>
    )
  )
}
