import { ScrollView, View } from 'react-native'
import type { StickyScrollViewProps } from './StickyScrollView.types'

/** Counted from what follows the sticky part. */
const steady = { minIndexForVisible: 2 }

/**
 * The toolkit lets a child stick only at the very top. So this one begins higher by the missing distance, with an empty
 * space that touches pass through.
 */
export const StickyScrollView = ({
  above,
  isSteady,
  sticky,
  stickyTop,
  coveredBelow: _,
  children,
  ...props
}: StickyScrollViewProps) => (
  <ScrollView stickyHeaderIndices={[1]} maintainVisibleContentPosition={isSteady ? steady : undefined} {...props}>
    <View>{above}</View>
    <View style={{ marginTop: -stickyTop, paddingTop: stickyTop, pointerEvents: 'box-none' }}>{sticky}</View>
    {children}
  </ScrollView>
)
