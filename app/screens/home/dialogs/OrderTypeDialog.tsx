import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { shallowEqual, useDispatch, useSelector } from 'react-redux'
import { BottomButton } from '../../../components/BottomButton'
import { OrderOptionTitle } from '../../../components/OrderOptionTitle'
import { OrderTypeModal } from '../../../components/OrderTypeModal'
import { RadioButton } from '../../../components/RadioButton'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { requestCameraPermission } from '../../../platform/camera'
import { navigate } from '../../../platform/navigation'
import { getChannelOffers } from '../../../selectors/channelOffers'
import { getOrderFlow } from '../../../selectors/orderFlow'
import { openCameraOptionClicked } from '../../../state/analytics'
import { setOrderFlow } from '../../../state/location'
import type { OrderFlow } from '../../../types/orders'
import { isChosenByCode } from '../../../utils/orderChannels'
import { getConfirmText, isListed, type OrderOption } from '../../../utils/orderOptions'

type Props = {
  /** New rows begin with the channel that they name. */
  options: OrderOption[]
  /** Told how the customer left the dialog. */
  onClose: (answer: OrderFlow | 'dismissModal' | 'skipPressed') => void
  /** Whether a channel can be confirmed that isn't to be had now. */
  allowsDisabled?: boolean
}

/** Asks how the customer wants to order, and leads on to where. */
export function OrderTypeDialog({ options, onClose, allowsDisabled = false }: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { maroon } = useColors()
  const currentFlow = useSelector(getOrderFlow)
  const offers = useSelector(getChannelOffers, shallowEqual)
  const [choice, setChoice] = useState<{ flow: OrderFlow; options: OrderOption[] }>()

  const flow = choice?.options === options ? choice.flow : (options.find(row => row.isSelected)?.flow ?? 'delivery')
  const title = t('homeScreen.modal.orderOptions')
  const dismiss = () => onClose('dismissModal')

  function confirm() {
    onClose(flow)
    if (!isChosenByCode(flow)) {
      dispatch(setOrderFlow(flow))
      navigate('Location', { replaceTo: 'Home' })
    } else if (offers[flow] || currentFlow === 'curbside') {
      dispatch(openCameraOptionClicked())
      void openScanner().catch(() => undefined)
    }
  }

  return (
    <OrderTypeModal title={title} closeModal={dismiss}>
      <OrderOptionTitle title={title} closeModal={dismiss} />
      <View style={styles.content}>
        <View role="radiogroup" aria-label={title} style={styles.rows}>
          {options
            .filter(row => isListed(row.flow, offers))
            .map(({ flow: rowFlow, optionText, ...row }) => (
              <RadioButton
                key={rowFlow}
                {...row}
                title={optionText}
                isSelected={rowFlow === flow}
                onPress={() => setChoice({ flow: rowFlow, options })}
              />
            ))}
        </View>
        <BottomButton
          buttonText={t('homeScreen.modal.skipNow')}
          onPress={() => onClose('skipPressed')}
          styles={{ buttonContainer: styles.skip, buttonText: { color: maroon } }}
        />
        <BottomButton
          buttonText={t(getConfirmText(flow))}
          disabled={!allowsDisabled && !offers[flow]}
          onPress={confirm}
        />
      </View>
    </OrderTypeModal>
  )
}

async function openScanner() {
  const permission = await requestCameraPermission()
  navigate('QrCodeScanner', { cameraPermissionStatus: permission === 'granted' ? permission : 'denied' })
}

const styles = StyleSheet.create({
  content: { gap: 8, paddingHorizontal: 16 },
  rows: { gap: 10 },
  skip: { backgroundColor: 'transparent' },
})
