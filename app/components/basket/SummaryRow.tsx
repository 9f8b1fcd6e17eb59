import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { STRIP } from '../SlidingPanel'
import { Touchable } from '../Touchable'
import { BasketTotal, TOTAL_HEIGHT } from './BasketTotal'

type Props = ComponentProps<typeof BasketTotal> & { isOpen: boolean; onPress: () => void }

/** The bar that phones without a button draw over the lower edge. */
const HOME_BAR = 14

// No higher than what is in sight: a browser would scroll the screen to show the rest. The handle above takes presses, too.
const styles = StyleSheet.create({ row: { height: STRIP } })

/** All that a closed basket shows; it opens and closes the sheet. */
export function SummaryRow({ isOpen, onPress, ...total }: Props) {
  const { bottom } = useSafeAreaInsets()
  // Letters may grow as far as the strip is high: beyond that they would be cut.
  const room = STRIP - (bottom > 0 ? HOME_BAR : 0)
  const fit = { numberOfLines: 1, maxFontSizeMultiplier: Math.max(1, room / TOTAL_HEIGHT) }
  return (
    <Touchable aria-expanded={isOpen} onPress={onPress} pressedLook="same" style={styles.row}>
      <BasketTotal {...total} fit={fit} />
    </Touchable>
  )
}
