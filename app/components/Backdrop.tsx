import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { isJustNow } from '../platform/doubleTap'
import { colors } from '../theme/colors'
import { FADE } from '../theme/motion'

/** Dims what lies below a dialog. Screen readers skip it, for the dialog has a button that closes it. */
export function Backdrop({ onPress }: { onPress: () => void }) {
  const [openedAt] = useState(Date.now)
  const press = () => {
    // The second tap of the double tap that opened it must not close it.
    if (!isJustNow(openedAt)) onPress()
  }
  return (
    <Animated.View entering={FadeIn.duration(FADE)} style={styles.backdrop}>
      <Pressable style={styles.fill} onPress={press} accessible={false} tabIndex={-1} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.black50 },
  fill: { flex: 1 },
})
