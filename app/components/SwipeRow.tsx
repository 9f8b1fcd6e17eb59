import { createContext, useContext, useEffect, useMemo, useRef, type ReactNode } from 'react'
import { View, type AccessibilityProps } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Text } from './Text'
import { Touchable } from './Touchable'

type Props = {
  /** The word behind the row. */
  deleteText: string
  deleteTestID?: string
  onDelete: () => void
  disabled?: boolean
  /** Left open, it closes after a while. */
  closesItself?: boolean
  /** What is pressed in it needs `enableGestureTouch` and `useRowControl`, or a swipe would end as a press. */
  children: ReactNode
}

const WIDTH = 100

const OPEN_TIME = 2000

/** A browser knows no actions, but tells of keys. */
const deleteKey = { 'aria-keyshortcuts': 'Delete' }

type RowControl = { actions: AccessibilityProps; isMoved: () => boolean }

const RowContext = createContext<RowControl>({ actions: {}, isMoved: () => false })

/**
 * For the control that a row is made of. Screen readers offer the row's actions only there, and a browser takes a swipe
 * for a press of what it began on.
 */
export function useRowControl(onPress: (() => void) | undefined) {
  const { actions, isMoved } = useContext(RowContext)
  return { ...actions, onPress: onPress && (() => !isMoved() && onPress()) }
}

/** A row that slides open towards its start. Screen readers delete by an action, keyboards by their key. */
export function SwipeRow({
  deleteText,
  deleteTestID,
  onDelete,
  disabled = false,
  closesItself = false,
  children,
}: Props) {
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
  const isMoved = useRef(false)
  const settle = () => {
    stay()
    isMoved.current = false
  }
  const remove = () => {
    stay()
    row.current?.close()
    onDelete()
  }
  // Covered by the row it takes no focus: the row itself offers the same.
  const action = () => (
    <View aria-hidden style={styles.place}>
      <Touchable testID={deleteTestID} tabIndex={-1} onPress={remove} style={styles.button}>
        <Text style={styles.text}>{deleteText}</Text>
      </Touchable>
    </View>
  )
  // The kit lays its right side, unseen, over the left one: there the finger lands.
  const cover = () => (
    <View aria-hidden style={styles.cover}>
      <Touchable tabIndex={-1} onPress={remove} style={styles.button} />
    </View>
  )
  const control = useMemo((): RowControl => {
    const actions: AccessibilityProps = {
      ...deleteKey,
      accessibilityActions: [{ name: 'delete', label: deleteText }],
      onAccessibilityAction: ({ nativeEvent }) => nativeEvent.actionName === 'delete' && onDelete(),
    }
    return { actions: disabled ? {} : actions, isMoved: () => isMoved.current }
  }, [disabled, deleteText, onDelete])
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
      onSwipeableOpenStartDrag={() => void (isMoved.current = true)}
      onSwipeableClose={settle}
      overshootLeft={false}
      overshootRight={false}
      // The kit keeps left and right; the row opens where it ends.
      {...(isRTL ? { renderLeftActions: action, renderRightActions: cover } : { renderRightActions: action })}
    >
      <View testID="SwipeRow" {...hearDeleteKey}>
        <RowContext value={control}>{children}</RowContext>
      </View>
    </Swipeable>
  )
}

const useSwipeRowStyles = createPaletteStyles(palette => ({
  place: { width: WIDTH },
  cover: { position: 'absolute', end: 0, width: WIDTH, height: '100%' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 8, backgroundColor: palette.deepRed },
  text: { ...text.name, textAlign: 'center', color: palette.white },
}))
