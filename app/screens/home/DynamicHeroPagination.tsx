import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useColors } from '../../contexts/colors'
import { screenWidth } from '../../utils/layoutSizes'

const SIDE = 0.28 * screenWidth

type Props = { entries: number; activeSlide: number; isRTL: boolean; interval: number }

/** A bar for each picture; that of the shown one fills until the next comes. */
export function DynamicHeroPagination({ entries, activeSlide, isRTL, interval }: Props) {
  const { white, darkWhite } = useColors()
  const width = (screenWidth - 2 * SIDE) / entries
  const hidden = { transform: [{ translateX: isRTL ? 2 * width : -2 * width }] }
  const shown = { transform: [{ translateX: 0 }] }
  return (
    <View style={styles.row} pointerEvents="none" aria-hidden>
      {Array.from({ length: entries }, (_, index) => (
        <View
          key={index}
          style={[styles.dot, { width: index === activeSlide ? 2 * width : width, backgroundColor: darkWhite }]}
        >
          {index === activeSlide && (
            <Animated.View
              key={activeSlide}
              style={[
                styles.fill,
                { backgroundColor: white },
                {
                  animationName: { from: hidden, to: shown },
                  animationDuration: interval,
                  animationTimingFunction: 'linear',
                },
              ]}
            />
          )}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: 20,
    start: 0,
    end: 0,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 10,
  },
  dot: { height: 8, borderRadius: 5, overflow: 'hidden' },
  fill: { flex: 1, borderRadius: 5 },
})
