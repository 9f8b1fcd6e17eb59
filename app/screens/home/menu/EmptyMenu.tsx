/*
 * Draws five grey shapes in place of a menu that has no tiles yet. While the menu loads they pulse
 * and are announced as progress; otherwise the same shapes become one large button that dispatches
 * startupProcess with isRefetch.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { PulsingView } from '../../../platform/PulsingView'
import { isMenuLoading } from '../../../selectors/menus'
import { startupProcess } from '../../../state/session'
import { colors } from '../../../theme/colors'
import { screenWidth } from '../../../utils/layoutSizes'

/** The shape of the first tiles while they come. A press on one that stayed empty asks for the menu again. */
export function EmptyMenu() {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  // The hook stands in the condition itself, so it runs on each render whichever branch follows.
  if (useSelector(isMenuLoading)) {
    return (
      <View role="progressbar" aria-label={t('labels.loading')}>
        <PulsingView>{shapes}</PulsingView>
      </View>
    )
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('labels.loadMenu')}
      onPress={() => dispatch(startupProcess({ isRefetch: true }))}
    >
      {shapes}
    </Pressable>
  )
}

const UNIT = screenWidth / 3
const GAP = 5

/**
 * Three rows of a third of the screen's width make the whole a square. The shapes are absolute and
 * give it no height, so it is set here.
 */
const styles = StyleSheet.create({
  shapes: { height: 3 * UNIT },
  shape: { position: 'absolute', borderRadius: 2, backgroundColor: colors.skeletonGrey },
})

/** Column, row, width and height. */
const places = [
  [0, 0, 3, 1],
  [0, 1, 2, 1],
  [2, 1, 1, 1],
  [0, 2, 1, 1],
  [1, 2, 2, 1],
] as const

/**
 * Made once when the module loads, and used by both branches. On a screen 390 wide, [0, 1, 2, 1]
 * becomes top 130, width 2 * 130 - 5 = 255 and height 125.
 */
const shapes = (
  <View style={styles.shapes}>
    {places.map(([x, y, width, height], index) => (
      <View
        key={index}
        style={[
          styles.shape,
          { start: x * UNIT, top: y * UNIT, width: width * UNIT - GAP, height: height * UNIT - GAP },
        ]}
      />
    ))}
  </View>
)
