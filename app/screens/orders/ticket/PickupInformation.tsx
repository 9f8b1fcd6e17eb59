import { View } from 'react-native'
import { QrCode } from '../../../components/orders/QrCode'
import { OutlineButton } from '../../../components/OutlineButton'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { useMobileServiceType } from '../../../contexts/mobileServices'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { ShareIcon } from '../../../icons/contact'
import { MicroPinIcon } from '../../../icons/places'
import { openLink } from '../../../platform/links'
import { navigate } from '../../../platform/navigation'
import { colors } from '../../../theme/colors'
import { text } from '../../../theme/text'
import type { OrderFlow, PlacedOrder } from '../../../types/orders'
import { getButtonOpacity, getPickupTicketOptions } from '../../../utils/pickupTickets'
import { getMapUrl } from '../../../utils/webLinks'
import { useShareOrder } from '../sharing/OrderSharing'

/** Shows the way to the branch in the phone's own maps. */
export function useDirections({ branch }: Pick<PlacedOrder, 'branch'>) {
  const services = useMobileServiceType()
  return () => {
    if (branch) void openLink(getMapUrl(branch.latitude, branch.longitude, services))
  }
}

type Props = { order: PlacedOrder; flow: OrderFlow; isPastOrder: boolean }

/** Where the order waits, and the code it is handed out for. */
export function PickupInformation({ order, flow, isPastOrder }: Props) {
  const { t, locale } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useInformationStyles()
  const showDirections = useDirections(order)
  const shareOrder = useShareOrder(order, 'classic')
  // One and the same answer for code, directions and sharing.
  const { viewQRCodeDisabled: isDisabled, ...ticket } = getPickupTicketOptions(order, isPastOrder, t, locale, flow)
  const look = getButtonOpacity(isDisabled)

  const code = !!order.url && (
    <Touchable
      accessibilityLabel={t('orderScreen.viewQr')}
      disabled={isDisabled}
      onPress={() => navigate('QRCodeDetails', { id: order.id })}
      style={[styles.code, look]}
    >
      <QrCode value={order.url} size={140} color={ticket.qrCodeColor} isCovered />
      <View style={styles.pill}>
        {/* Larger words would cover more of the code than a scanner can do without. */}
        <Text maxFontSizeMultiplier={1} style={styles.pillText}>
          {t('orderScreen.viewQr')}
        </Text>
      </View>
    </Touchable>
  )
  if (flow === 'online_drive_thru')
    return (
      <View style={styles.block}>
        {code}
        <Touchable pressedLook="faded" role="link" disabled={isDisabled} onPress={showDirections} style={styles.link}>
          <Text style={styles.linkText}>{ticket.pickupAddress}</Text>
          <MicroPinIcon fillColor={colors.white} strokeColor={deepRed} />
        </Touchable>
      </View>
    )
  return (
    <View style={styles.block}>
      <Text style={styles.address}>{ticket.pickupAddress}</Text>
      <View style={styles.buttons}>
        <OutlineButton
          theme="light"
          label={t('orderScreen.directions')}
          icon={<MicroPinIcon fillColor={colors.white} strokeColor={deepRed} />}
          disabled={isDisabled}
          onPress={showDirections}
          style={look}
        />
        <OutlineButton
          theme="light"
          label={t('orderScreen.share')}
          icon={<ShareIcon size={18} />}
          disabled={isDisabled}
          onPress={shareOrder}
          style={look}
        />
      </View>
      {code}
    </View>
  )
}

const useInformationStyles = createPaletteStyles(palette => ({
  block: { alignItems: 'center', gap: 16, paddingHorizontal: 20 },
  address: { ...text.body, ...text.bold, textAlign: 'center', color: palette.white },
  buttons: { gap: 12, minWidth: 220 },
  code: { padding: 5, alignItems: 'center', justifyContent: 'center', borderRadius: 3, backgroundColor: palette.white },
  pill: {
    position: 'absolute',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 100,
    backgroundColor: palette.deepRed,
  },
  pillText: { ...text.caption, ...text.medium, color: palette.white },
  link: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  linkText: { ...text.body, textDecorationLine: 'underline', color: palette.white },
}))
