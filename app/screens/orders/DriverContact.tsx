import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Text } from '../../components/Text'
import { Touchable, touchArea } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { callPhoneNumber } from '../../hooks/contactLinks'
import { PhoneIcon, WhatsAppIcon } from '../../icons/contact'
import { openLink } from '../../platform/links'
import { isHideDriverPhoneEnabled } from '../../selectors/configuration'
import { contactDriver } from '../../state/analytics'
import { text } from '../../theme/text'
import type { DriverStatus } from '../../types/orders'
import { getWhatsAppUrl } from '../../utils/whatsApp'

type Props = {
  name?: string
  /** A second line: the vehicle, or who this is. */
  detail?: string
  phoneNumber?: string
  orderId: number
  /** The ground below the card. */
  theme?: 'dark' | 'light'
}

/** The name of the person who brings the order, and two ways to reach them. Without a number there is nothing to press. */
export function DriverContact({ name, detail, phoneNumber, orderId, theme = 'light' }: Props) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useContactStyles()
  const isDark = theme === 'dark'
  const words = isDark && styles.lightWords
  const contact = (method: 'whatsapp' | 'phone', open: () => unknown) => () => {
    dispatch(contactDriver({ orderId, method }))
    void open()
  }
  // Signs stand on the opposite of the card's ground.
  const signs = isDark ? 'dark' : 'light'
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        {!!name && <Text style={[styles.name, words]}>{name}</Text>}
        {!!detail && <Text style={[styles.detail, words]}>{detail}</Text>}
      </View>
      {!!phoneNumber && (
        <View testID="driver-contacts" style={styles.buttons}>
          <Touchable
            accessibilityLabel={t('labels.whatsApp')}
            onPress={contact('whatsapp', () => openLink(getWhatsAppUrl(phoneNumber)))}
            style={[styles.button, isDark && styles.lightButton]}
          >
            <WhatsAppIcon theme={signs} size={25} />
          </Touchable>
          <Touchable
            accessibilityLabel={t('labels.call')}
            onPress={contact('phone', () => callPhoneNumber(phoneNumber))}
            style={[styles.button, isDark && styles.lightButton]}
          >
            <PhoneIcon theme={signs} size={25} />
          </Touchable>
        </View>
      )}
    </View>
  )
}

type DriverProps = Pick<Props, 'orderId' | 'theme'> & { driver: DriverStatus }

/** The chain may keep the numbers of its drivers to itself. */
export function DeliveryDriver({ driver: { fullName, vehicle, telephone }, ...contact }: DriverProps) {
  const isNumberHidden = useSelector(isHideDriverPhoneEnabled)
  return (
    <DriverContact
      {...contact}
      name={fullName}
      detail={vehicle?.make}
      phoneNumber={isNumberHidden ? undefined : telephone}
    />
  )
}

const useContactStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  name: { ...text.name, color: palette.maroon },
  detail: { ...text.caption, color: palette.secondaryText },
  lightWords: { color: palette.white },
  buttons: { flexDirection: 'row', gap: 12 },
  button: {
    ...touchArea,
    borderRadius: 22,
    backgroundColor: palette.deepRed,
  },
  lightButton: { backgroundColor: palette.white },
}))
