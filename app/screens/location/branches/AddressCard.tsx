import { useContext, type ReactNode } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { WhiteBottomButton } from '../../../components/BottomButton'
import { GradientView } from '../../../components/GradientView'
import { LetterLimit } from '../../../components/letterLimit'
import { Spinner } from '../../../components/Spinner'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { LocationContext } from '../../../contexts/location'
import { getLocalisedNumber } from '../../../i18n/numbers'
import { CarIcon } from '../../../icons/cars'
import { ClockIcon } from '../../../icons/orders'
import { RecentIcon } from '../../../icons/places'
import { CloseButton } from '../../../icons/signs'
import { isCurbsideV2, isLastRestaurantRecentlyOrderedFromEnabled } from '../../../selectors/configuration'
import { mostRecentRestaurantClicked } from '../../../state/analytics'
import { setIsCurbsideOn } from '../../../state/location'
import type { ChosenBranch } from '../../../types/branches'
import type { OrderFlow } from '../../../types/orders'
import { screenWidth } from '../../../utils/layoutSizes'
import { roundDistance } from '../../../utils/location'
import { getOpeningTime } from '../../../utils/openingHours'
import { useAddressCardStyles } from './addressCardStyles'
import { BringToCar } from './BringToCar'
import { BusyBand } from './BusyBand'

type Props = {
  branch: ChosenBranch
  orderFlow: OrderFlow
  /** Marks the branch of the newest order with a sign. */
  isLastOrderedFrom?: boolean
  /** The order from that branch is reported. */
  showLastOrderedFrom?: boolean
  /** The card orders, too, and can be closed. */
  showOrderButton?: boolean
  orderButtonLoading?: boolean
  onPress?: () => void
  removeOrderFromBranch?: () => void
}

/** How far the letters of a name may grow before the longest one breaks. */
const LARGEST_NAME = screenWidth / 200

/** A branch of the chain: where it is, when it is open, how busy its kitchen is. */
export function AddressCard({
  branch,
  orderFlow,
  isLastOrderedFrom = false,
  showLastOrderedFrom = false,
  showOrderButton = false,
  orderButtonLoading = false,
  onPress,
  removeOrderFromBranch,
}: Props) {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const { white, yellow, maroon, deepRed } = useColors()
  const styles = useAddressCardStyles()
  const { gpsEnabled } = useContext(LocationContext)
  const growth = Math.min(useContext(LetterLimit), LARGEST_NAME)
  const knowsNewest = useSelector(isLastRestaurantRecentlyOrderedFromEnabled)
  const bringsToCar = useSelector(isCurbsideV2) && branch.acceptingCurbsideOrders

  const { name, city, addressDescription, distance = 0, isOpen, opensAt, closesAt, waitingTime = 0 } = branch
  const kilometres = getLocalisedNumber(Number(roundDistance(distance)), locale)
  const way = distance > 0 ? t('locationScreen.distanceKm', { distance: kilometres }) : addressDescription
  const quiet = isOpen ? yellow : maroon
  const words = [styles.text, isOpen && styles.textOnRed]

  function order() {
    onPress?.()
    if (!branch.acceptingCurbsideOrders) dispatch(setIsCurbsideOn(false))
    if (showLastOrderedFrom && knowsNewest) dispatch(mostRecentRestaurantClicked())
  }

  return (
    <Ground isOpen={isOpen}>
      <View style={styles.content}>
        <View style={styles.nameRow}>
          <Text
            accessibilityRole="header"
            numberOfLines={2}
            maxFontSizeMultiplier={growth}
            style={[styles.name, isOpen && styles.nameOnRed]}
          >
            {name}
          </Text>
          {isLastOrderedFrom && !!knowsNewest && gpsEnabled && (
            <RecentIcon fillColor={isOpen ? white : maroon} size={27} />
          )}
          {showOrderButton && (
            <Touchable
              accessibilityLabel={t('labels.close')}
              pressedLook="faded"
              onPress={removeOrderFromBranch}
              reach={8}
            >
              <CloseButton fillColor={isOpen ? white : deepRed} />
            </Touchable>
          )}
        </View>
        <View style={styles.line}>
          <Text style={[styles.city, { color: quiet }]}>{`${city} - ${way}`}</Text>
          {orderFlow === 'online_drive_thru' && <CarIcon color={quiet} />}
        </View>
        {bringsToCar && (
          <View style={styles.line}>
            <View style={styles.sign}>
              <CarIcon color={isOpen ? yellow : deepRed} />
            </View>
            <Text style={words}>
              {t('locationScreen.curbsideText.start')}
              <Text style={[words, styles.strong]}>{t('locationScreen.curbsideText.middle')}</Text>
              {t('locationScreen.curbsideText.end')}
            </Text>
          </View>
        )}
        {!!opensAt && !!closesAt && (
          <View style={styles.line}>
            <View style={bringsToCar && styles.sign}>
              <ClockIcon size={12} color={quiet} />
            </View>
            <Text style={words}>{getOpeningTime(opensAt, closesAt)}</Text>
          </View>
        )}
        {!isOpen && <Text style={styles.closed}>{t('locationScreen.branchClosed')}</Text>}
        {orderButtonLoading && <Spinner theme={isOpen ? 'light' : 'dark'} styles={{ container: styles.busy }} />}
        {showOrderButton && (
          <View style={styles.order}>
            {bringsToCar && <BringToCar isOnRed={isOpen} />}
            <WhiteBottomButton buttonText={t('locationScreen.orderHere')} onPress={order} />
          </View>
        )}
      </View>
      {isOpen && !orderButtonLoading && !showOrderButton && <BusyBand minutes={waitingTime} />}
    </Ground>
  )
}

function Ground({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const styles = useAddressCardStyles()
  if (isOpen) return <GradientView styles={styles.card}>{children}</GradientView>
  return <View style={[styles.card, styles.closedCard]}>{children}</View>
}
