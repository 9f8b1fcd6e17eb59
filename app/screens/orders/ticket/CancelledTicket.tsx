import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { WhiteBottomButton } from '../../../components/BottomButton'
import { LetterLimit } from '../../../components/letterLimit'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { OutlineButton } from '../../../components/OutlineButton'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { navigate } from '../../../platform/navigation'
import { colors } from '../../../theme/colors'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { isLowWindow } from '../../../utils/layoutSizes'
import { closeTicket, TicketFrame } from './TicketFrame'

/** An order that ended without its food: where to find it, and whom to ask. */
export function CancelledTicket({ order, title }: { order: PlacedOrder; title?: string }) {
  const { t } = useTranslateText()
  const styles = useCancelledStyles()
  return (
    <TicketFrame title={title || t('orderScreen.orderCancelled')} isAlarming>
      <OrderNumber pickupCode={order.tarvenIdentifier} />
      <View style={styles.block}>
        <Text style={styles.note}>{t('orderScreen.findOrder')}</Text>
        {/* Half as wide as the page, they have no room for longer words. */}
        <LetterLimit value={1.6}>
          <View style={styles.buttons}>
            <OutlineButton
              theme="light"
              label={t('orderScreen.newOrder')}
              onPress={closeTicket}
              style={styles.button}
            />
            <OutlineButton
              theme="light"
              label={t('profileScreen.midHeader')}
              onPress={() => navigate('Profile')}
              style={styles.button}
            />
          </View>
        </LetterLimit>
      </View>
      <ContactSupport countryCode={order.countryCode} />
    </TicketFrame>
  )
}

type SupportProps = {
  countryCode: string
  /** On the green page. */
  customerArrived?: boolean
}

/** Calls the customer care of the order's own country. */
export function ContactSupport({ countryCode, customerArrived = false }: SupportProps) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useCancelledStyles()
  return (
    <View style={styles.block}>
      <Text style={[styles.question, customerArrived && styles.arrived]}>{t('orderScreen.somethingWrong')}</Text>
      <WhiteBottomButton
        buttonText={t('orderScreen.contactSupport')}
        textColor={customerArrived ? colors.green : undefined}
        onPress={contactCustomerCare(countryCode, dispatch)}
      />
    </View>
  )
}

const useCancelledStyles = createPaletteStyles(palette => ({
  block: { gap: 20, paddingHorizontal: isLowWindow ? 20 : 30 },
  note: { ...text.body, textAlign: 'center', color: palette.white },
  question: { ...text.name, textAlign: 'center', color: palette.yellow },
  arrived: { color: palette.white },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
}))
