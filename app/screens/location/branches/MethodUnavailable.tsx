import { useSelector } from 'react-redux'
import { TransparentBottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { useTranslateText } from '../../../contexts/locale'
import type { TextKey } from '../../../i18n/translate'
import { ZolkThruIcon } from '../../../icons/driveThrough'
import { DeliverToIcon } from '../../../icons/places'
import { getShouldEnableDelivery } from '../../../selectors/location'
import { PlaceAnswer } from '../PlaceAnswer'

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
  const isDeliveryEnabled = useSelector(getShouldEnableDelivery)
  return (
    <PlaceAnswer
      isOverMap
      icon={flow === 'pickup' ? <DeliverToIcon /> : <ZolkThruIcon />}
      title={t(title)}
      text={t(addressText)}
    >
      <WhiteBottomButton
        buttonText={t(primaryActionText)}
        disabled={!isDeliveryEnabled}
        onPress={onPrimaryActionPress}
      />
      <TransparentBottomButton buttonText={t(secondaryActionText)} onPress={onSecondaryActionPress} />
    </PlaceAnswer>
  )
}
