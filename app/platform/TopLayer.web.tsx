import { useLayoutEffect, useRef } from 'react'
import { Modal, StyleSheet, View } from 'react-native'
import { closeOnBack } from './browserBack'
import { DOUBLE_TAP, useSecondTapGuard } from './doubleTap'
import type { TopLayerProps } from './TopLayer.types'

/** The page draws modals in the order of their mounting: this one must be mounted only while it shows. */
export function TopLayer({ label, onBack, children }: TopLayerProps) {
  const content = useRef<View>(null)
  const goBack = useRef(onBack)
  useLayoutEffect(() => {
    goBack.current = onBack
  })
  useSecondTapGuard()
  useLayoutEffect(() => closeOnBack(() => goBack.current()), [])
  useLayoutEffect(() => {
    const element: unknown = content.current
    const opener = document.activeElement
    // The toolkit would choose the first button, and the browser might draw a ring round it.
    content.current?.focus()
    return () => {
      if (element instanceof HTMLElement) fadeAway(element)
      // The closing dialog still holds the focus back.
      if (opener instanceof HTMLElement) setTimeout(() => opener.focus({ preventScroll: true }))
    }
  }, [])
  return (
    <Modal transparent accessibilityLabel={label}>
      <View ref={content} tabIndex={-1} style={styles.content}>
        {children}
      </View>
    </Modal>
  )
}

/** A copy stays for a moment, and takes the second tap of a double tap, which would press what lies below. */
function fadeAway(layer: HTMLElement) {
  // A page in a frame would be loaded again.
  if (layer.querySelector('iframe')) return
  const copy = document.createElement('div')
  copy.ariaHidden = 'true'
  copy.style.cssText = 'position: fixed; inset: 0; display: flex'
  copy.append(layer.cloneNode(true))
  // What came in with an animation must not come again.
  copy.querySelectorAll<HTMLElement>('[style]').forEach(part => (part.style.animation = 'none'))
  document.body.append(copy)
  copy.animate({ opacity: [1, 0, 0] }, { duration: DOUBLE_TAP, easing: 'ease-out' }).onfinish = () => copy.remove()
}

const styles = StyleSheet.create({ content: { flex: 1 } })
