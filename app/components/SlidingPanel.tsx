import { useState, type ReactNode } from 'react'
import { Platform, View } from 'react-native'
import { noteFirstSight, useFirstSight } from '../platform/firstSight'
import { MovingPanel, type SlidingPanelProps } from './MovingPanel'
import { PanelHead, usePanelStyles } from './panelLook'

/**
 * Lies over a screen and is drawn up by its head, or opened by a press on it. The animation kit would hold up the first
 * tiles of the menu: until they stand, or the customer touches the panel, it can't move.
 */
export function SlidingPanel(props: SlidingPanelProps) {
  const [isTouched, setIsTouched] = useState(false)
  const open = () => {
    setIsTouched(true)
    noteFirstSight()
  }
  if (useFirstSight()) return <MovingPanel {...props} startsOpen={isTouched} />
  return <RestingPanel summary={props.summary} onTouch={open} />
}

function RestingPanel({ summary, onTouch }: { summary: ReactNode; onTouch: () => void }) {
  const styles = usePanelStyles()
  // The moving one may come before the finger is lifted, and a phone gives it nothing of this touch. A browser does.
  const onTouchStart = Platform.OS === 'web' ? undefined : onTouch
  return (
    <View testID="SlidingPanel" onTouchStart={onTouchStart} style={[styles.panel, styles.closed]}>
      <PanelHead summary={summary} aria-expanded={false} onPress={onTouch} />
    </View>
  )
}
