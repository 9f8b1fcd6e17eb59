import { Pressable, StyleSheet } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { colors } from '../theme/colors'

/** Dims what lies below a dialog. Screen readers skip it, for the dialog has a button that closes it. */
export const Backdrop = ({ onPress }: { onPress: () => void }) => (
  <Animated.View entering={FadeIn.duration(160)} style={styles.backdrop}>
    <Pressable style={styles.fill} onPress={onPress} accessible={false} tabIndex={-1} />
  </Animated.View>
)

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.black50 },
  fill: { flex: 1 },
})
