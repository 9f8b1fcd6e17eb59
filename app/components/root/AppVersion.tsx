import { StyleSheet, Text, View } from 'react-native'
import { device } from '../../platform/device'
import { settings } from '../../platform/settings'
import { colors } from '../../theme/colors'
import { getIsDevelopmentEnvironment } from '../../utils/deviceInfo'

/** Tells testers which build they hold. */
export function AppVersion() {
  if (!getIsDevelopmentEnvironment()) return null
  return (
    <View style={styles.badge} pointerEvents="none" aria-hidden>
      <Text allowFontScaling={false} style={styles.text}>{`${settings.ENV_NAME} ${device.readableVersion}`}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', end: 10, bottom: 0, backgroundColor: colors.black50, paddingHorizontal: 4 },
  text: { color: colors.white, fontSize: 8 },
})
