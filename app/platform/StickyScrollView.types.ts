import type { ReactNode, Ref } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'

export type StickyScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>
  above: ReactNode
  /** Whether all that follows stays in its place on the screen when `above` grows or shrinks. */
  isSteady: boolean
  /** Scrolls with the rest until it is this far below the top, and stays there. */
  sticky: ReactNode
  stickyTop: number
  /** So much of its lower edge lies below other things. What a key reaches is scrolled above them. */
  coveredBelow?: number
}
