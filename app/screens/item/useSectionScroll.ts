import { useCallback, useRef } from 'react'
import type { ScrollView, View } from 'react-native'
import { noteClosedLayer } from '../../platform/doubleTap'

/** Scrolls a page to one of its sections. `start` stands at the upper end of what is scrolled. */
export function useSectionScroll<Name>() {
  const scroll = useRef<ScrollView>(null)
  const start = useRef<View>(null)
  const sections = useRef(new Map<Name, View | null>())

  const hold = useCallback((name: Name) => (view: View | null) => void sections.current.set(name, view), [])

  /** `room` stays free above the section. */
  const scrollTo = useCallback((name: Name, room = 0) => {
    // Other choices come under the finger.
    noteClosedLayer()
    start.current?.measureInWindow((_x, startTop) =>
      sections.current.get(name)?.measureInWindow((_left, top) => {
        scroll.current?.scrollTo({ y: top - startTop - room, animated: true })
      }),
    )
  }, [])

  return { scroll, start, hold, scrollTo }
}
