import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OrderNumber } from '../../../../components/orders/OrderNumber'
import { Text } from '../../../../components/Text'
import { useColors } from '../../../../contexts/colors'
import { useTranslateText } from '../../../../contexts/locale'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { ClockIcon } from '../../../../icons/orders'
import { useTicketFont } from '../../../../platform/ticketFont'
import { isShowEptForInStoreOrderingEnabled } from '../../../../selectors/configuration'
import { text } from '../../../../theme/text'
import { getOpeningTime } from '../../../../utils/openingHours'
import { getShowSosNumberOptions } from '../../../../utils/orders'
import type { ArrivalProps } from './OrderArrivalStatus'

/** The number that the branch calls out, in the digits of the screen over its counter. */
export function SosNumber({ order, ticket }: ArrivalProps) {
  const { t } = useTranslateText()
  const { yellow } = useColors()
  const styles = useSosStyles()
  const fontFamily = useTicketFont()
  const hasEstimate = useSelector(isShowEptForInStoreOrderingEnabled)
  const { opensAt, closesAt } = getShowSosNumberOptions(order)
  return (
    <View style={styles.block}>
      <OrderNumber pickupCode={order.tarvenIdentifier} styles={{ orderNumberText: text.figure }} />
      <Text style={styles.head}>{t('orderScreen.yourServiceNumber').toUpperCase()}</Text>
      <Text accessibilityLabel={order.invoiceNumber ?? ''} style={[styles.number, { fontFamily }]}>
        {order.invoiceNumber}
      </Text>
      {hasEstimate && (
        <View style={styles.lines}>
          <Text style={styles.text}>{t('orderScreen.estimatedPickupTime')}</Text>
          <Text style={styles.time}>{ticket.pickupTimeText}</Text>
        </View>
      )}
      <View style={styles.separator} />
      <Text style={styles.text}>{ticket.pickupAddress}</Text>
      <View style={styles.row}>
        <ClockIcon size="14" color={yellow} />
        <Text style={styles.hours}>{getOpeningTime(opensAt, closesAt)}</Text>
      </View>
    </View>
  )
}

const useSosStyles = createPaletteStyles(palette => ({
  block: { alignItems: 'center', gap: 16, paddingHorizontal: 20 },
  head: { ...text.section, color: palette.white },
  number: { fontSize: 80, letterSpacing: 15, color: palette.white },
  lines: { alignItems: 'center', gap: 4 },
  text: { ...text.row, textAlign: 'center', color: palette.white },
  time: { ...text.headline, color: palette.yellow },
  separator: { alignSelf: 'stretch', height: 1, backgroundColor: palette.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  hours: { ...text.body, color: palette.white },
}))
