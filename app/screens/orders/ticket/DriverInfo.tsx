import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { GradientView } from '../../../components/GradientView'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import { DeliveryDriver } from '../DriverContact'
import { DeliveryStep } from './DeliveryStep'
import type { FollowedOrder } from './followedOrder'

/** About what it covers of the open map, in points. */
export const DRIVER_INFO_HEIGHT = 240

/** Lies over the open map: how far the order is, and who brings it. */
export function DriverInfo({ order }: { order: FollowedOrder }) {
  const { t } = useTranslateText()
  const styles = useDriverInfoStyles()
  const { bottom } = useSafeAreaInsets()
  const driver = order.driverStatus
  return (
    <View style={styles.place}>
      <GradientView styles={[styles.card, { paddingBottom: bottom + 20 }]}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('orderHistoryScreen.statusAndInformation')}
        </Text>
        <View style={styles.step}>
          <DeliveryStep order={order} />
        </View>
        {driver && <DeliveryDriver theme="dark" driver={driver} orderId={order.id} />}
      </GradientView>
    </View>
  )
}

const useDriverInfoStyles = createPaletteStyles(palette => ({
  place: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    borderTopStartRadius: 16,
    borderTopEndRadius: 16,
    overflow: 'hidden',
    boxShadow: `0 -4px 16px ${palette.black10}`,
  },
  card: { gap: 16, minHeight: DRIVER_INFO_HEIGHT, padding: 20 },
  title: { ...text.title, color: palette.white },
  step: { alignItems: 'center', gap: 12 },
}))
