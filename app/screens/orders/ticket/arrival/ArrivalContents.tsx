import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { PickupPin } from '../../../../components/orders/PickupPin'
import { Text } from '../../../../components/Text'
import { useTranslateText } from '../../../../contexts/locale'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { contactCustomerCare } from '../../../../hooks/contactCustomerCare'
import { getLocalisedNumber } from '../../../../i18n/numbers'
import { isShowEptForInStoreOrderingEnabled } from '../../../../selectors/configuration'
import { getChosenCountry } from '../../../../selectors/countries'
import { text } from '../../../../theme/text'
import { getDateTime } from '../../../../utils/dates'
import { screenHeight } from '../../../../utils/layoutSizes'
import { getPickupTime } from '../../../../utils/pickupTimes'
import { useDirections } from '../PickupInformation'
import { ArrivedButton } from './ArrivedButton'
import { ArrivalFlowContactSupport, PickupBranch } from './branchRows'
import type { ArrivalProps } from './OrderArrivalStatus'

/** For customers on their way: how long the food takes, where it waits, and "I have arrived". */
export function ArrivalContents({ order, isPastOrder, ticket }: ArrivalProps) {
  const dispatch = useDispatch()
  const styles = useContentsStyles()
  const country = useSelector(getChosenCountry)
  const showDirections = useDirections(order)
  const isPickup = order.deliveryMethod === 'pickup'
  const isAhead = ticket.pickupTimeRemaining.timeInSeconds > 0 || !isPickup
  return (
    <View style={styles.contents}>
      {isPickup && !!order.pickupCode && <PickupPin theme="light" isNewPickupFlow pickupCode={order.pickupCode} />}
      {isAhead ? (
        <PickupTime order={order} ticket={ticket} />
      ) : (
        <PickupTimeReached order={order} isPastOrder={isPastOrder} />
      )}
      <View style={styles.separator} />
      <PickupBranch pickupAddress={ticket.pickupAddress} onBranchPress={showDirections} />
      {!isPastOrder && <ArrivedButton order={order} ticket={ticket} />}
      {country?.hasOrderSupport && (
        <ArrivalFlowContactSupport onContactSupportPress={contactCustomerCare(order.countryCode, dispatch)} />
      )}
    </View>
  )
}

function PickupTime({ order, ticket }: Pick<ArrivalProps, 'order' | 'ticket'>) {
  const { t, locale } = useTranslateText()
  const styles = useContentsStyles()
  const hasInStoreEstimate = useSelector(isShowEptForInStoreOrderingEnabled)
  const { minutes, seconds } = ticket.pickupTimeRemaining
  const isCounting = order.deliveryMethod !== 'in_store_order' || hasInStoreEstimate
  return (
    <View style={styles.lines}>
      <Text style={styles.head}>{t('orderScreen.pickupCustomerArrivalFlow.pickupStartsAt')}</Text>
      {/* It is as large as a narrow phone can hold. */}
      <Text maxFontSizeMultiplier={1} style={styles.time}>
        {ticket.pickupTimeText}
      </Text>
      {isCounting && (
        <Text style={styles.serving}>
          {t('orderScreen.pickupCustomerArrivalFlow.servingIn')}
          <Text style={styles.countdown}>
            {` ${getLocalisedNumber(minutes, locale)}:${getLocalisedNumber(seconds, locale)}`}
          </Text>
        </Text>
      )}
    </View>
  )
}

function PickupTimeReached({ order, isPastOrder }: Pick<ArrivalProps, 'order' | 'isPastOrder'>) {
  const { t } = useTranslateText()
  const styles = useContentsStyles()
  const { date, time } = getDateTime(order.pickupAt)
  return (
    <View style={styles.reached}>
      <Text accessibilityLiveRegion="polite" style={styles.reachedTitle}>
        {t(`orderScreen.pickupCustomerArrivalFlow.${isPastOrder ? 'toolateToPickup' : 'timeToPickup'}`)}
      </Text>
      {!!order.pickupAt && (
        <Text style={styles.pill}>{isPastOrder ? `${date} ${time}` : getPickupTime(order.pickupAt)}</Text>
      )}
    </View>
  )
}

/** There everything moves closer, so that "I have arrived" stays in sight. */
const isTight = screenHeight < 700

const useContentsStyles = createPaletteStyles(palette => ({
  contents: { gap: isTight ? 8 : 20 },
  lines: { alignItems: 'center', gap: 4, paddingHorizontal: 20 },
  head: { ...text.display, fontSize: isTight ? 24 : 32, textAlign: 'center', color: palette.white },
  time: { ...text.display, fontSize: 60, textAlign: 'center', color: palette.white },
  serving: { ...text.row, textAlign: 'center', color: palette.white },
  countdown: { ...text.headline, fontVariant: ['tabular-nums'], color: palette.yellow },
  reached: { alignItems: 'center', gap: 12, padding: 20, backgroundColor: palette.black10 },
  reachedTitle: { ...text.headline, textAlign: 'center', color: palette.white },
  pill: {
    ...text.name,
    paddingVertical: 6,
    paddingHorizontal: 16,
    overflow: 'hidden',
    borderRadius: 100,
    color: palette.maroon,
    backgroundColor: palette.white,
  },
  separator: { height: 1, marginHorizontal: 20, backgroundColor: palette.white },
}))
