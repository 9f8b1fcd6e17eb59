import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BottomButton } from '../../../components/BottomButton'
import { OrderOptionTitle } from '../../../components/OrderOptionTitle'
import { OrderTypeModal } from '../../../components/OrderTypeModal'
import { RadioButton } from '../../../components/RadioButton'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { requestCameraPermission } from '../../../platform/camera'
import { navigate } from '../../../platform/navigation'
import { isInStoreEnabled } from '../../../selectors/configuration'
import { getOrderFlow, getShouldDisableZolkThruPickup } from '../../../selectors/orderFlow'
import { openCameraOptionClicked } from '../../../state/analytics'
import { setOrderFlow } from '../../../state/location'
import type { OrderFlow } from '../../../types/orders'
import { filterOptions, getCurrentButtonText, getModalCurrentFlow, type OrderOption } from '../../../utils/orderOptions'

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
  const canScan = !!useSelector(isInStoreEnabled)
  const hidesZolkThru = useSelector(getShouldDisableZolkThruPickup)
  const [choice, setChoice] = useState<{ id: number; options: OrderOption[] }>()

  const chosen =
    choice?.options === options ? options.find(({ id }) => id === choice.id) : options.find(row => row.isSelected)
  const title = t('homeScreen.modal.orderOptions')
  const dismiss = () => onClose('dismissModal')

  function confirm() {
    const flow = getModalCurrentFlow(chosen?.id, currentFlow)
    onClose(flow)
    if (flow !== 'in_store_order' && flow !== 'curbside') {
      dispatch(setOrderFlow(flow))
      navigate('Location', { replaceTo: 'Home' })
    } else if (canScan || currentFlow === 'curbside') {
      dispatch(openCameraOptionClicked())
      void openScanner().catch(() => undefined)
    }
  }

  return (
    <OrderTypeModal title={title} closeModal={dismiss}>
      <OrderOptionTitle title={title} closeModal={dismiss} />
      <View style={styles.content}>
        <View role="radiogroup" aria-label={title} style={styles.rows}>
          {filterOptions(options, hidesZolkThru, canScan).map(({ id, optionText, ...row }) => (
            <RadioButton
              key={id}
              {...row}
              title={optionText}
              isSelected={id === chosen?.id}
              onPress={() => setChoice({ id, options })}
            />
          ))}
        </View>
        <BottomButton
          buttonText={t('homeScreen.modal.skipNow')}
          onPress={() => onClose('skipPressed')}
          styles={{ buttonContainer: styles.skip, buttonText: { color: maroon } }}
        />
        <BottomButton
          buttonText={t(getCurrentButtonText(chosen?.id))}
          disabled={!allowsDisabled && chosen?.disabled}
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
