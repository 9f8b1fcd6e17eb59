import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { TransparentBottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { GradientView } from '../../../components/GradientView'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import type { TextKey } from '../../../i18n/translate'
import { ZolkThruIcon } from '../../../icons/driveThrough'
import { DeliverToIcon } from '../../../icons/places'
import { getShouldEnableDelivery } from '../../../selectors/location'
import { useAddressCardStyles } from '../delivery/AddressCard'

type Props = {
  flow: 'pickup' | 'online_drive_thru'
  title: TextKey
  addressText: TextKey
  primaryActionText: TextKey
  onPrimaryActionPress: () => void
  secondaryActionText: TextKey
  onSecondaryActionPress: () => void
}

/** The channel isn't to be had here; what the customer can do instead. */
export function MethodUnavailable({
  flow,
  title,
  addressText,
  primaryActionText,
  onPrimaryActionPress,
  secondaryActionText,
  onSecondaryActionPress,
}: Props) {
  const { t } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = useAddressCardStyles()
  const isDeliveryEnabled = useSelector(getShouldEnableDelivery)
  return (
    <GradientView styles={[styles.card, styles.atFoot, { paddingBottom: Math.max(bottom, 12) }]}>
      <View style={[styles.row, styles.grow]}>
        {flow === 'pickup' ? <DeliverToIcon /> : <ZolkThruIcon />}
        <View style={styles.words}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(title)}
          </Text>
          <Text role="status" style={styles.address}>
            {t(addressText)}
          </Text>
        </View>
      </View>
      <View>
        <WhiteBottomButton
          buttonText={t(primaryActionText)}
          disabled={!isDeliveryEnabled}
          onPress={onPrimaryActionPress}
        />
        <TransparentBottomButton buttonText={t(secondaryActionText)} onPress={onSecondaryActionPress} />
      </View>
    </GradientView>
  )
}
