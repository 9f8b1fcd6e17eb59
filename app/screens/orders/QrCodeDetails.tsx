import { ScrollView, View } from 'react-native'
import { OrderNumber } from '../../components/orders/OrderNumber'
import { PickupPin } from '../../components/orders/PickupPin'
import { QrCode } from '../../components/orders/QrCode'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../i18n/numbers'
import { ClockIcon } from '../../icons/orders'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import type { PlacedOrder } from '../../types/orders'
import { getPickupAddress } from '../../utils/branches'
import { PAGE_FOOT, screenWidth } from '../../utils/layoutSizes'
import { getBranchHours } from '../../utils/openingHours'
import { getQRCodeColour } from '../../utils/pickupTickets'
import { getPickupTime, pickupTimeRemainingAsPercent } from '../../utils/pickupTimes'

type Props = {
  order: PlacedOrder
  /** Without its calling code. */
  telephone?: string
  /** The code turns green at the pickup time; else it is black. */
  dynamicColor?: boolean
}

/** All that is needed to be handed an order, on one white page. */
export function QrCodeDetails({ order, telephone = '', dynamicColor = true }: Props) {
  const { t, locale } = useTranslateText()
  const styles = useDetailsStyles()
  const { branch, createdAt, pickupAt } = order
  const hours = getBranchHours(branch)
  const passed = pickupTimeRemainingAsPercent(createdAt, pickupAt)
  return (
    <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <View style={styles.block}>
        <Text {...pageTitle} style={styles.title}>
          {t('qrCodeDetailsScreen.pickupOrder')}
        </Text>
        <View style={styles.pinAndTime}>
          <PickupPin pickupCode={order.pickupCode} />
          {!!pickupAt && (
            <View style={styles.time}>
              <Text style={styles.timeHead}>{t('qrCodeDetailsScreen.pickupTime')}</Text>
              <View style={styles.row}>
                <ClockIcon size="14" color={colors.maroon} />
                <Text style={styles.timeText}>{getPickupTime(pickupAt)}</Text>
              </View>
            </View>
          )}
        </View>
        <OrderNumber pickupCode={order.tarvenIdentifier} styles={{ orderNumberText: { color: colors.maroon } }} />
        {!!telephone && (
          <Text style={styles.text}>
            {`${t('qrCodeDetailsScreen.mobileNumber')}${getLocalisedNumber(Number(telephone), locale)}`}
          </Text>
        )}
      </View>
      {!!order.url && (
        <QrCode
          value={order.url}
          size={screenWidth * 0.8}
          color={dynamicColor ? getQRCodeColour(passed) : colors.black}
        />
      )}
      <View style={styles.block}>
        <Text style={styles.head}>{t('qrCodeDetailsScreen.location')}</Text>
        <Text style={styles.address}>{getPickupAddress(branch)}</Text>
        {!!branch?.addressDescription && <Text style={styles.text}>{branch.addressDescription}</Text>}
        {!!hours && (
          <View style={styles.row}>
            <ClockIcon size="14" color={colors.maroon} />
            <Text style={styles.hours}>{hours}</Text>
          </View>
        )}
      </View>
    </ScrollView>
  )
}

const useDetailsStyles = createPaletteStyles(palette => ({
  page: {
    flexGrow: 1,
    minHeight: 600,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: 20,
    padding: 20,
    paddingBottom: PAGE_FOOT,
  },
  block: { alignItems: 'center', gap: 12 },
  title: { ...text.title, color: palette.maroon },
  pinAndTime: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 24 },
  time: { alignItems: 'center', gap: 8 },
  timeHead: { ...text.section, textTransform: 'none', color: palette.maroon },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 36 },
  timeText: {
    ...text.body,
    ...text.medium,
    paddingVertical: 4,
    paddingHorizontal: 8,
    overflow: 'hidden',
    borderRadius: 3,
    color: palette.white,
    backgroundColor: palette.deepRed,
  },
  head: { ...text.section, color: palette.maroon },
  address: { ...text.name, textAlign: 'center', color: palette.maroon },
  text: { ...text.body, textAlign: 'center', color: palette.maroon },
  hours: { ...text.caption, flexShrink: 1, color: palette.maroon },
}))
