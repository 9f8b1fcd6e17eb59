import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { colors } from '../theme/colors'

/** How long a tap may still belong to the one that opened the dialog, in milliseconds. */
const DOUBLE_TAP = 300

/** Dims what lies below a dialog. Screen readers skip it, for the dialog has a button that closes it. */
export function Backdrop({ onPress }: { onPress: () => void }) {
  const [openedAt] = useState(Date.now)
  const press = () => {
    if (Date.now() - openedAt > DOUBLE_TAP) onPress()
  }
  return (
    <Animated.View entering={FadeIn.duration(160)} style={styles.backdrop}>
      <Pressable style={styles.fill} onPress={press} accessible={false} tabIndex={-1} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.black50 },
  fill: { flex: 1 },
})
