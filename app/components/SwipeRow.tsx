import { useEffect, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Text } from './Text'
import { Touchable } from './Touchable'

type Props = {
  /** The word behind the row. */
  deleteText: string
  onDelete: () => void
  disabled?: boolean
  /** Left open, it closes after a while. */
  closesItself?: boolean
  /** What is pressed in it needs `enableGestureTouch`, or a swipe would end as a press. */
  children: ReactNode
}

const WIDTH = 100

const OPEN_TIME = 2000

/** A row that slides open towards its start. Screen readers delete by an action, keyboards by their key. */
export function SwipeRow({ deleteText, onDelete, disabled = false, closesItself = false, children }: Props) {
  const { isRTL } = useTranslateText()
  const styles = useSwipeRowStyles()
  const row = useRef<SwipeableMethods>(null)
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  const stay = () => clearTimeout(closing.current)
  useEffect(() => stay, [])
  const closeLater = () => {
    stay()
    closing.current = setTimeout(() => row.current?.close(), OPEN_TIME)
  }
  const remove = () => {
    stay()
    row.current?.close()
    onDelete()
  }
  // Covered by the row it takes no focus: the row itself offers the same.
  const action = () => (
    <View aria-hidden style={styles.place}>
      <Touchable tabIndex={-1} onPress={remove} style={styles.button}>
        <Text style={styles.text}>{deleteText}</Text>
      </Touchable>
    </View>
  )
  const hearDeleteKey = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (disabled || (event.key !== 'Delete' && event.key !== 'Backspace')) return
      event.preventDefault()
      onDelete()
    },
  }
  return (
    <Swipeable
      ref={row}
      enabled={!disabled}
      onSwipeableOpen={closesItself ? closeLater : undefined}
      onSwipeableClose={stay}
      overshootLeft={false}
      overshootRight={false}
      // The kit keeps left and right; the row opens where it ends.
      {...(isRTL ? { renderLeftActions: action } : { renderRightActions: action })}
    >
      <View
        accessibilityActions={disabled ? undefined : [{ name: 'delete', label: deleteText }]}
        onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === 'delete' && onDelete()}
        {...hearDeleteKey}
      >
        {children}
      </View>
    </Swipeable>
  )
}

const useSwipeRowStyles = createPaletteStyles(palette => ({
  place: { width: WIDTH },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 8, backgroundColor: palette.deepRed },
  text: { ...text.name, textAlign: 'center', color: palette.white },
}))
