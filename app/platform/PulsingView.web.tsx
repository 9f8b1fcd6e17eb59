import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { PULSE, type PulsingViewProps } from './PulsingView.types'

/** By the browser's own means: it stands on the first screen, before the animation kit is loaded. */
export function PulsingView({ style, children, ...pulsing }: PulsingViewProps) {
  const view = useRef<View>(null)
  const { faintest, duration } = { ...PULSE, ...pulsing }
  useLayoutEffect(() => {
    const element: unknown = view.current
    if (!(element instanceof HTMLElement) || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const pulse = element.animate(
      { opacity: [1, faintest] },
      { duration, direction: 'alternate', iterations: Infinity },
    )
    return () => pulse.cancel()
  }, [faintest, duration])
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}
