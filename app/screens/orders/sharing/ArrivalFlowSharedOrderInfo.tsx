import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { TicketNumber } from '../../../components/orders/PickupPin'
import { QrCode } from '../../../components/orders/QrCode'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { getKnownName, getTelephoneNumberDisplay } from '../../../selectors/session'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { getPickupAddress } from '../../../utils/branches'
import { screenWidth } from '../../../utils/layoutSizes'
import { getBranchHours } from '../../../utils/openingHours'
import { getPickupTime } from '../../../utils/pickupTimes'
import { SharedReceipt } from './SharedReceipt'

/** What somebody else shows at the counter. */
export function ArrivalFlowSharedOrderInfo({ order, onDone }: { order: PlacedOrder; onDone: () => void }) {
  const { t } = useTranslateText()
  const styles = useSharedStyles()
  const name = useSelector(getKnownName)
  const telephone = useSelector(getTelephoneNumberDisplay)
  const { branch, pickupCode } = order
  const hours = getBranchHours(branch)
  return (
    <SharedReceipt order={order} onDone={onDone}>
      <View style={styles.page}>
        <Text style={styles.title}>{t('qrCodeDetailsScreen.pickupOrder')}</Text>
        <Text style={styles.text}>{t('orderScreen.pickupCustomerArrivalFlow.sharedReceipt.description')}</Text>
        <Text style={styles.text}>{t('qrCodeDetailsScreen.pin')}</Text>
        {pickupCode ? (
          <TicketNumber value={pickupCode} />
        ) : (
          <Text style={styles.figure}>{t('orderScreen.pending')}</Text>
        )}
        <Text style={styles.text}>{t('orderScreen.orderNumber')}</Text>
        <Text style={styles.figure}>{order.tarvenIdentifier || t('orderScreen.pending')}</Text>
        <Text style={styles.text}>{t('orderScreen.pickupCustomerArrivalFlow.pickupStartsAt')}</Text>
        <Text style={styles.figure}>{getPickupTime(order.pickupAt)}</Text>
        {!!order.url && <QrCode value={order.url} size={screenWidth * 0.6} color="#000" />}
        <Text style={styles.text}>
          {`${t('orderScreen.pickupCustomerArrivalFlow.sharedReceipt.customer')}${name}\n` +
            `${t('qrCodeDetailsScreen.mobileNumber')}${telephone}`}
        </Text>
        <Text style={styles.title}>{t('qrCodeDetailsScreen.location')}</Text>
        <Text style={styles.text}>
          {[getPickupAddress(branch), branch?.addressDescription].filter(Boolean).join('\n')}
        </Text>
        {!!hours && <Text style={styles.text}>{hours}</Text>}
      </View>
    </SharedReceipt>
  )
}

const useSharedStyles = createPaletteStyles(palette => ({
  page: { alignItems: 'center', gap: 10, minHeight: 600 },
  title: { ...text.title, fontSize: 18, color: palette.maroon },
  text: { ...text.body, textAlign: 'center', color: palette.maroon },
  figure: { ...text.figure, color: palette.deepRed },
}))
