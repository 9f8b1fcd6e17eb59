/*
 * Covers the map of branches with a heading, or with a request for the position while access isn't
 * granted. PickupAccess chooses between them from the order's flow and the access it is told of;
 * an order to an address gets neither. The heading lets touches through to the map, whereas the
 * request fills the whole area and takes them. From the request the customer can also go on to the
 * list of branches without giving the position.
 */
import type { ComponentType } from 'react'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { BottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { LetterLimit } from '../../../components/letterLimit'
import { Spinner } from '../../../components/Spinner'
import { BodyText, MidHeader, Text } from '../../../components/Text'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { FrontCarIcon } from '../../../icons/cars'
import { LocationPin } from '../../../icons/places'
import { getBranchLoading } from '../../../selectors/branches'
import { text } from '../../../theme/text'
import type { OrderFlow } from '../../../types/orders'
import { isLowWindow } from '../../../utils/layoutSizes'
import { goesToAddress, isChosenOnMap, type MapFlow } from '../../../utils/orderChannels'
import type { LocationMapProps } from './LocationMap.types'

type AccessProps = Pick<LocationMapProps, 'requestGPSPermission' | 'onManualSearch'>

type Props = AccessProps & { isLocationAccessGranted: boolean; orderingFlow: OrderFlow }

/** Tells what the map of branches is for, or asks for the position that it needs. */
export function PickupAccess({ isLocationAccessGranted, orderingFlow, ...access }: Props) {
  const styles = usePickupAccessStyles()
  const isLoading = useSelector(getBranchLoading)

  // The order counts. Delivery leaves first and is never asked here. The question of access comes
  // before that of the map, so a flow that isn't chosen on the map can still be asked for the
  // position, but gets no heading once it is given. The hooks stand above, since they must run
  // whichever way this ends.
  if (goesToAddress(orderingFlow)) return null
  if (!isLocationAccessGranted) return <LocationAccess {...access} />
  if (!isChosenOnMap(orderingFlow)) return null
  const Head = heads[orderingFlow]
  // While branches load, white covers the map. The heading comes later in the tree and so stays
  // visible above it.
  return (
    <View style={styles.cover}>
      {isLoading && (
        <View style={styles.loading}>
          <Spinner size="large" theme="dark" />
        </View>
      )}
      <LetterLimit value={1.4}>
        <Head />
      </LetterLimit>
    </View>
  )
}

function PickupHead() {
  const { t } = useTranslateText()
  const styles = usePickupAccessStyles()
  return (
    <View style={styles.title}>
      <Text accessibilityRole="header" style={styles.titleText}>
        {t('locationScreen.selectRestaurant')}
      </Text>
    </View>
  )
}

/**
 * The icon takes its colour as a prop, so yellow comes from useColors and not from the styles.
 */
function DriveThroughHead() {
  const { t } = useTranslateText()
  const { yellow } = useColors()
  const styles = usePickupAccessStyles()
  return (
    <View style={styles.banner}>
      <FrontCarIcon fillColor={yellow} size={16} />
      <Text style={styles.bannerText}>{t('locationScreen.driveThruBanner')}</Text>
    </View>
  )
}

/**
 * Record asks for an entry for every MapFlow: a flow added to that type won't compile until it has
 * a heading. These are components, not elements, so each one runs its own hooks when it is drawn.
 */
const heads: Record<MapFlow, ComponentType> = { pickup: PickupHead, online_drive_thru: DriveThroughHead }

function LocationAccess({ requestGPSPermission, onManualSearch }: AccessProps) {
  const { t } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = usePickupAccessStyles()
  // Indoors a phone may search for long.
  const [isSearching, setIsSearching] = useState(false)
  // The flag is set before the request. Were it set after, an answer that came at once would be
  // overwritten, and the button would stay locked. Only this button waits: the manual search can
  // be used meanwhile.
  function grant() {
    setIsSearching(true)
    requestGPSPermission(() => setIsSearching(false))
  }
  // The larger of the two counts, not their sum: an inset of 34 gives 34, none gives 20. The text
  // scrolls on its own, so the buttons stay in reach with large letters.
  return (
    <View style={[styles.access, { paddingBottom: Math.max(bottom, 20) }]}>
      <ScrollView contentContainerStyle={styles.request}>
        <LocationPin containerStyle={styles.pin} imageStyle={styles.pin} />
        <MidHeader>{t('locationAccessScreen.selectRestaurant')}</MidHeader>
        <BodyText style={styles.requestText}>{t('locationAccessScreen.accessRequest')}</BodyText>
      </ScrollView>
      <BottomButton
        buttonText={t('locationAccessScreen.grantAccess')}
        onPress={grant}
        disabled={isSearching}
        isLoading={isSearching}
        enableGestureTouch
      />
      <WhiteBottomButton
        buttonText={t('locationAccessScreen.manualSearch')}
        onPress={onManualSearch}
        enableGestureTouch
      />
    </View>
  )
}

/**
 * "cover" and "access" fill the same area, but only "cover" sets pointerEvents to none. minHeight
 * and flexShrink let the banner grow and its text wrap instead of being cut off.
 */
const usePickupAccessStyles = createPaletteStyles(palette => ({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
  title: { paddingVertical: isLowWindow ? 12 : 30, backgroundColor: palette.white65 },
  titleText: { ...text.title, color: palette.maroon },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 45,
    paddingHorizontal: 15,
    backgroundColor: palette.deepRed,
  },
  bannerText: { ...text.caption, flexShrink: 1, marginHorizontal: 6, color: palette.white },
  access: { ...StyleSheet.absoluteFill, paddingHorizontal: 20, backgroundColor: palette.white },
  request: { alignItems: 'center', paddingTop: 30 },
  pin: { width: 100, height: 100 },
  requestText: { ...text.body, textAlign: 'center', color: palette.maroon },
}))
