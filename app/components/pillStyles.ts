import { StyleSheet } from 'react-native'
import { text } from '../theme/text'
import { getReach } from './Touchable'

const HEIGHT = 32

export const pillReach = getReach(HEIGHT)

/** The shape of the small round-ended buttons. */
export const pillStyles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: HEIGHT,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 100,
  },
  // A text as wide as whole pixels may lose one to the rounding of its place, and with it its last word. Any other width is
  // rounded up.
  label: { flexShrink: 1, paddingEnd: 0.3, ...text.regular, fontSize: 14, letterSpacing: 0 },
  icon: { width: 17, height: 17, borderRadius: 32, alignItems: 'center', justifyContent: 'center' },
})
