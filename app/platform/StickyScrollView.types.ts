import type { ReactNode, Ref } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'

export type StickyScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>
  above: ReactNode
  /** Scrolls with the rest until it is this far below the top, and stays there. */
  sticky: ReactNode
  stickyTop: number
}
