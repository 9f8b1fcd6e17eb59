import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { hasReadFailed, useFetchOrderQuery } from '../../../api/orders'
import { Spinner } from '../../../components/Spinner'
import { useColors } from '../../../contexts/colors'
import { ordersByIdSelector } from '../../../selectors/orders'
import type { RootRoutes } from '../../../types/routes'
import { QrCodeDetails } from '../QrCodeDetails'
import { RetryOrderFetch } from '../RetryOrderFetch'

/** The code to be scanned at the counter, large. What the list knows of the order is enough for it. */
export function QRCodeDetails({ route }: StackScreenProps<RootRoutes, 'QRCodeDetails'>) {
  const id = route.params?.id ?? 0
  const { white } = useColors()
  const listed = useSelector(ordersByIdSelector)[id]
  const query = useFetchOrderQuery(id, undefined, useIsFocused())
  const { data, isFetching, refetch } = query
  const isError = hasReadFailed(query)
  const order = data?.order ?? listed
  return (
    <View style={{ flex: 1, justifyContent: 'center', backgroundColor: white }}>
      {isError && <RetryOrderFetch retry={() => void refetch()} loading={isFetching} />}
      {order ? <QrCodeDetails order={order} /> : !isError && <Spinner size="large" theme="dark" />}
    </View>
  )
}
