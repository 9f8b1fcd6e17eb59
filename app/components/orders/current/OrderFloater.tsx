import { useIsFocused } from '@react-navigation/native'
import { useFetchOrderQuery } from '../../../api/orders'
import { useTranslateText } from '../../../contexts/locale'
import type { OrderDetailsAnswer, PlacedOrder } from '../../../types/orders'
import { getFloaterProps } from './floaterProps'
import { WarmCard } from './WarmCard'

const getOrder = ({ order }: OrderDetailsAnswer) => order

/** An order in the newer design. While the home screen is shown it follows its order; until then it shows what is known. */
export function OrderFloater({ order: known, onPress }: { order: PlacedOrder; onPress: () => void }) {
  const { t } = useTranslateText()
  const { data: order = known } = useFetchOrderQuery(known.id, getOrder, useIsFocused())
  const { ept, branchText, ...state } = getFloaterProps(order, t)
  const number = order.tarvenIdentifier ? `# ${order.tarvenIdentifier}` : t('orderFloater.pending')
  return <WarmCard onPress={onPress} number={number} lines={[ept]} foot={branchText} {...state} />
}
