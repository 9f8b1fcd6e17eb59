import { useEffect, useLayoutEffect, useRef } from 'react'
import { ScrollView } from 'react-native'
import type { StickyScrollViewProps } from './StickyScrollView.types'

export function StickyScrollView({ above, isSteady, sticky, stickyTop, children, ...props }: StickyScrollViewProps) {
  const part = useRef<HTMLDivElement>(null)
  const steady = useRef(isSteady)
  useLayoutEffect(() => {
    steady.current = isSteady
  })
  useEffect(() => {
    const element = part.current
    const view = element?.parentElement?.parentElement
    if (!element || !view) return
    // The browser's own way works only below the very top.
    view.style.overflowAnchor = 'none'
    let height = element.offsetHeight
    // It tells between layout and paint, so that nobody sees the jump.
    const observer = new ResizeObserver(() => {
      const growth = element.offsetHeight - height
      height += growth
      if (steady.current) view.scrollTop += growth
    })
    observer.observe(element)
    return () => observer.disconnect()
  }, [])
  return (
    <ScrollView {...props}>
      <div ref={part}>{above}</div>
      <div style={{ position: 'sticky', top: stickyTop, zIndex: 1 }}>{sticky}</div>
      {children}
    </ScrollView>
  )
}
