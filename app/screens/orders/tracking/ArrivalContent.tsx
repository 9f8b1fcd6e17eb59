import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useUpdateCustomerArrivalMutation } from '../../../api/orders'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { InformationIcon } from '../../../icons/notices'
import { getPickupGracePeriodSeconds } from '../../../selectors/configuration'
import { getLocation } from '../../../selectors/location'
import { getIsCustomerArrivalLoading } from '../../../selectors/orders'
import { text } from '../../../theme/text'
import { AnimationButton } from '../AnimationButton'
import { useArrivalPress } from '../useArrivalPress'
import { NotePopup } from './NotePopup'

type Props = {
  pickupTimeRemaining: { timeInSeconds: number }
  /** The whole time that the kitchen takes, in seconds. */
  pickupWaitingTime: number
  orderID: number
  /** The order can be collected. */
  isGreen: boolean
  /** The pickup time has come, or the button's: the order is looked at again. */
  onAnimationEnd: () => void
}

/** "I have arrived": the branch packs the order now. It can be pressed when the order is ready, or about to be. */
export function ArrivalContent({ pickupTimeRemaining, pickupWaitingTime, orderID, isGreen, onAnimationEnd }: Props) {
  const { t } = useTranslateText()
  const { green, deepRed, white, maroon } = useColors()
  const styles = useArrivalStyles()
  const [isExplained, setIsExplained] = useState(false)

  const location = useSelector(getLocation)
  const gracePeriod = useSelector(getPickupGracePeriodSeconds)
  const isTold = useSelector(getIsCustomerArrivalLoading)
  const { mutate: tellArrival, isPending } = useUpdateCustomerArrivalMutation()
  const arrive = useArrivalPress(orderID, () => tellArrival({ orderId: orderID, location }))

  const { timeInSeconds } = pickupTimeRemaining
  const isTooEarly = !isGreen && timeInSeconds > gracePeriod
  // Nothing else tells that the grace period begins.
  useEffect(() => {
    if (!isTooEarly || gracePeriod === 0) return
    const timer = setTimeout(onAnimationEnd, (timeInSeconds - gracePeriod + 1) * 1000)
    return () => clearTimeout(timer)
  }, [isTooEarly, timeInSeconds, gracePeriod, onAnimationEnd])

  return (
    <View style={styles.block}>
      <AnimationButton
        // The bar runs once: when the pickup is put off, another one begins.
        key={pickupWaitingTime}
        buttonText={t('orderScreen.pickupCustomerArrivalFlow.iHaveArrived')}
        disabled={isTooEarly}
        animationDuration={pickupWaitingTime}
        remainingTime={isTooEarly ? timeInSeconds : 0}
        animationCallback={onAnimationEnd}
        ground={isGreen ? green : deepRed}
        textColor={white}
        isLoading={isTold || isPending}
        onPress={arrive}
      />
      <Touchable pressedLook="faded" onPress={() => setIsExplained(true)} style={styles.question}>
        <InformationIcon size="22" fillColor={white} backgroundColor={maroon} letterColor={maroon} />
        <Text style={styles.questionText}>{t('orderScreen.pickupCustomerArrivalFlow.beAtRestaurant1')}</Text>
      </Touchable>
      <NotePopup
        isVisible={isExplained}
        title={t('orderScreen.newPickupDesign.arrivalButtonPopup.title')}
        note={t('orderScreen.newPickupDesign.arrivalButtonPopup.bodyText')}
        buttonText={t('orderScreen.newPickupDesign.arrivalButtonPopup.buttonText')}
        onClose={() => setIsExplained(false)}
      />
    </View>
  )
}

const useArrivalStyles = createPaletteStyles(palette => ({
  block: { gap: 4 },
  question: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
  questionText: { ...text.body, ...text.medium, color: palette.maroon },
}))
