import { View } from 'react-native'
import { StatusIndicator } from '../../../components/orders/StatusIndicator'
import { OutlineButton } from '../../../components/OutlineButton'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { FrontCarIcon } from '../../../icons/cars'
import { colors } from '../../../theme/colors'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { screenWidth } from '../../../utils/layoutSizes'
import { getOrderStep } from '../../../utils/orderStatuses'
import { getPickupOrderDescription, getPickupPlace, getPickupTimeText } from '../../../utils/ticketTexts'

/** How far the kitchen is, or why it hasn't begun. */
export function PickupStatus({ order, showInstructions }: { order: PlacedOrder; showInstructions?: () => void }) {
  const { t, locale } = useTranslateText()
  const styles = useStatusStyles()
  const note = getPickupOrderDescription(order)?.note
  return (
    <View style={styles.block}>
      <Text style={styles.head}>{t('orderScreen.status')}</Text>
      {!note && (
        <View style={styles.steps}>
          <StatusIndicator current={getPickupPlace(order)} totalSteps={3} />
        </View>
      )}
      <Text accessibilityLiveRegion="polite" style={styles.state}>
        {note ? t(note) : getPickupTimeText(order, t, locale)}
      </Text>
      {order.deliveryMethod === 'online_drive_thru' && getOrderStep(order) === 'placed' && (
        <OutlineButton
          theme="light"
          label={t('orderScreen.driveThruInstructions.driveThruPickupInstructions')}
          icon={<FrontCarIcon fillColor={colors.white} size={16} />}
          onPress={showInstructions}
        />
      )}
    </View>
  )
}

/** The block that tells an order's state, on a red page. */
export const useStatusStyles = createPaletteStyles(palette => ({
  block: {
    alignItems: 'center',
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: 20,
    backgroundColor: palette.black10,
  },
  head: { ...text.section, color: palette.white },
  steps: { width: (screenWidth * 2) / 3 },
  wide: { alignSelf: 'stretch' },
  state: { ...text.headline, fontSize: 16, textAlign: 'center', color: palette.yellow },
}))
