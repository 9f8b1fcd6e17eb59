import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useSavedPlaceAt } from '../../../api/savedLocations'
import { LetterLimit } from '../../../components/letterLimit'
import { Text } from '../../../components/Text'
import { Touchable, touchArea } from '../../../components/Touchable'
import { WarmFoot, WarmGradient } from '../../../components/WarmGradient'
import { useTranslateText } from '../../../contexts/locale'
import { useMobileServiceType } from '../../../contexts/mobileServices'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { PickupShareIcon } from '../../../icons/contact'
import { openLink } from '../../../platform/links'
import { getHasSavedLocationsEnabled } from '../../../selectors/location'
import { getIfDeliveryFlow } from '../../../selectors/orderFlow'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { getShownLocationName } from '../../../utils/savedLocations'
import { getMapUrl } from '../../../utils/webLinks'

type Props = {
  order: PlacedOrder
  branchText?: string
  /** Opens the share sheet of the phone. */
  onShare?: () => void
}

/** The channel of the order, and the branch or the place it goes to. A branch that the customer goes to is a way there. */
export function CardHeader({ order, branchText, onShare }: Props) {
  const { t } = useTranslateText()
  const styles = useHeaderStyles()
  const services = useMobileServiceType()
  const savedName = useSavedName(order)
  const { branch, deliveryMethod } = order
  const place = branchText || savedName
  return (
    <WarmGradient testID="ODSGradientView" style={styles.band}>
      <LetterLimit value={1.4}>
        <View style={styles.row}>
          <Text style={styles.channel}>{t(`orderDetail.salesChannel.${deliveryMethod}`)}</Text>
          {!!branchText && deliveryMethod === 'pickup' && branch ? (
            <Touchable
              role="link"
              pressedLook="faded"
              onPress={() => void openLink(getMapUrl(branch.latitude, branch.longitude, services))}
              style={styles.link}
            >
              <Text style={[styles.place, styles.underlined]}>{branchText}</Text>
            </Touchable>
          ) : (
            !!place && <Text style={[styles.place, styles.plainPlace]}>{place}</Text>
          )}
          {onShare && (
            <Touchable
              pressedLook="faded"
              accessibilityLabel={t('orderScreen.share')}
              onPress={onShare}
              style={styles.share}
            >
              <PickupShareIcon />
            </Touchable>
          )}
        </View>
      </LetterLimit>
      <WarmFoot height={2} />
    </WarmGradient>
  )
}

function useSavedName({ latitude, longitude }: PlacedOrder) {
  const isDelivery = useSelector(getIfDeliveryFlow)
  const isEnabled = useSelector(getHasSavedLocationsEnabled)
  const point = latitude !== null && longitude !== null ? { latitude, longitude } : null
  const place = useSavedPlaceAt(point, !!point && isDelivery && isEnabled)
  return isDelivery && place ? getShownLocationName(place.name) : undefined
}

const useHeaderStyles = createPaletteStyles(palette => ({
  band: { overflow: 'hidden', borderTopStartRadius: 6, borderTopEndRadius: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingHorizontal: 16 },
  channel: { ...text.caption, ...text.bold, flexGrow: 1, color: palette.white },
  link: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
  place: { ...text.caption, color: palette.white },
  plainPlace: { flexShrink: 1 },
  underlined: { textDecorationLine: 'underline' },
  share: { ...touchArea, marginEnd: -12 },
}))
