import { useEffect, useRef, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { followMouse } from '../../platform/scrollRow'

/** Cards side by side that scroll out of the screen. */
export function CardRow({ children }: { children: ReactNode }) {
  const row = useRef<ScrollView>(null)
  useEffect(() => (row.current ? followMouse(row.current, false) : undefined), [])
  return (
    <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={content}>
      {children}
    </ScrollView>
  )
}

const content = { gap: 5, paddingHorizontal: 5, paddingBottom: 4 }
