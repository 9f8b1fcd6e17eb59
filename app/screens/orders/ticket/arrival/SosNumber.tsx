import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { OrderNumber } from '../../../../components/orders/OrderNumber'
import { Text } from '../../../../components/Text'
import { useColors } from '../../../../contexts/colors'
import { useTranslateText } from '../../../../contexts/locale'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { ClockIcon } from '../../../../icons/orders'
import { useTicketFont } from '../../../../platform/ticketFont'
import { isShowEptForInStoreOrderingEnabled, isShowSosNumberEnabled } from '../../../../selectors/configuration'
import { text } from '../../../../theme/text'
import type { PlacedOrder } from '../../../../types/orders'
import { SOS_NUMBER_LENGTH } from '../../../../utils/inStoreOrders'
import { getOpeningTime } from '../../../../utils/openingHours'
import { getShowSosNumberOptions } from '../../../../utils/orders'
import type { ArrivalProps } from './OrderArrivalStatus'

/** The number by which the branch calls the order out, if it does. */
export function useCalledNumber(order: PlacedOrder) {
  const isEnabled = useSelector(isShowSosNumberEnabled)
  const isCalled = isEnabled && getShowSosNumberOptions(order).isSosNumberSupportedByBranch
  return isCalled && order.invoiceNumber?.length === SOS_NUMBER_LENGTH ? order.invoiceNumber : undefined
}

/** In the digits of the screen over the branch's counter. */
export function CalledNumber({ number }: { number: string }) {
  const { t } = useTranslateText()
  const styles = useSosStyles()
  const fontFamily = useTicketFont()
  return (
    <>
      <Text style={styles.head}>{t('orderScreen.yourServiceNumber').toUpperCase()}</Text>
      {/* It is as large as a narrow phone can hold. */}
      <Text maxFontSizeMultiplier={1} accessibilityLabel={number} style={[styles.number, { fontFamily }]}>
        {number}
      </Text>
    </>
  )
}

/** For customers who wait in the branch until their number is called. */
export function SosNumber({ order, ticket, state, number }: ArrivalProps & { number: string }) {
  const { t } = useTranslateText()
  const { yellow } = useColors()
  const styles = useSosStyles()
  const hasEstimate = useSelector(isShowEptForInStoreOrderingEnabled)
  const { opensAt, closesAt } = getShowSosNumberOptions(order)
  return (
    <View style={styles.block}>
      <OrderNumber
        isTitle={state.isGreenScreen}
        pickupCode={order.tarvenIdentifier}
        styles={{ orderNumberText: text.figure }}
      />
      <CalledNumber number={number} />
      {hasEstimate && (
        <View style={styles.lines}>
          <Text style={styles.text}>{t('orderScreen.estimatedPickupTime')}</Text>
          <Text style={styles.time}>{ticket.pickupTimeText}</Text>
        </View>
      )}
      <View style={styles.separator} />
      <Text style={styles.text}>{ticket.pickupAddress}</Text>
      <View style={styles.row}>
        <ClockIcon size="12" color={yellow} />
        <Text style={styles.hours}>{getOpeningTime(opensAt, closesAt)}</Text>
      </View>
    </View>
  )
}

const useSosStyles = createPaletteStyles(palette => ({
  block: { alignItems: 'center', gap: 16, paddingHorizontal: 20 },
  head: { ...text.section, textAlign: 'center', color: palette.white },
  number: { fontSize: 80, letterSpacing: 15, color: palette.white },
  lines: { alignItems: 'center', gap: 4 },
  text: { ...text.passage, textAlign: 'center', color: palette.white },
  time: { ...text.headline, color: palette.yellow },
  separator: { alignSelf: 'stretch', height: 1, backgroundColor: palette.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  hours: { ...text.body, color: palette.white },
}))
