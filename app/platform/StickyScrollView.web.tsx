import { ScrollView } from 'react-native'
import type { StickyScrollViewProps } from './StickyScrollView.types'

export const StickyScrollView = ({ above, sticky, stickyTop, children, ...props }: StickyScrollViewProps) => (
  <ScrollView {...props}>
    {above}
    <div style={{ position: 'sticky', top: stickyTop, zIndex: 1 }}>{sticky}</div>
    {children}
  </ScrollView>
)
