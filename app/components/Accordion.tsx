import { useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { FadeIn, FadeOut, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { CaretIcon } from '../icons/arrows'
import { FADE } from '../theme/motion'
import { glide } from './glide'
import { Row } from './Row'
import { useRowControl } from './SwipeRow'

type Props = {
  title: string
  isHead?: boolean
  text?: string
  icon?: ReactNode
  isOpenAtFirst?: boolean
  onToggle?: (isOpen: boolean) => void
  rowStyle?: StyleProp<ViewStyle>
  /** Stands before the caret. */
  detail?: ReactNode
  /** Closed, the caret points along the line; else down. */
  isCaretSideways?: boolean
  /** For one that can be swept aside. */
  enableGestureTouch?: boolean
  /** Closed, the content is only hidden: it comes back as it was left. */
  keepsContent?: boolean
  children: ReactNode
}

/** A row that opens below itself. */
export function Accordion({
  isOpenAtFirst = false,
  onToggle,
  rowStyle,
  detail,
  isCaretSideways,
  keepsContent,
  children,
  ...row
}: Props) {
  const [isOpen, setIsOpen] = useState(isOpenAtFirst)
  // What stands below glides along. What is open from the beginning is as high as it is.
  const height = useSharedValue(isOpenAtFirst ? NATURAL : 0)
  const grow = useAnimatedStyle(() => (height.get() === NATURAL ? {} : { height: height.get() }))
  const toggle = () => {
    if (isOpen) height.set(withTiming(0, glide))
    setIsOpen(!isOpen)
    onToggle?.(!isOpen)
  }
  const control = useRowControl(toggle)
  return (
    <View>
      <Row
        {...row}
        {...control}
        testID="accordion"
        style={rowStyle}
        aria-expanded={isOpen}
        end={
          <>
            {detail}
            <TurningCaret isOpen={isOpen} isSideways={isCaretSideways} />
          </>
        }
      />
      <Animated.View style={[clipped, grow]}>
        {(isOpen || keepsContent) && (
          <Animated.View
            entering={FadeIn.duration(FADE)}
            exiting={FadeOut.duration(FADE)}
            onLayout={({ nativeEvent: { layout } }) => {
              // Behind another screen it has no height.
              if (layout.height === 0) return
              height.set(height.get() === NATURAL ? layout.height : withTiming(layout.height, glide))
            }}
            style={isOpen ? content : hidden}
          >
            {children}
          </Animated.View>
        )}
      </Animated.View>
    </View>
  )
}

/** Points down to what can be opened, and up from what is open. Or along the line, and down to what is open. */
export function TurningCaret({ isOpen, isSideways = false }: { isOpen: boolean; isSideways?: boolean }) {
  const { deepRed } = useColors()
  const { isRTL } = useTranslateText()
  const [closed, open] = isSideways ? [isRTL ? '180deg' : '0deg', '90deg'] : ['90deg', '-90deg']
  const rotate = isOpen ? open : closed
  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: withTiming(rotate, glide) }] }), [rotate])
  return (
    <Animated.View style={turn}>
      <CaretIcon bgColor={deepRed} />
    </Animated.View>
  )
}

const NATURAL = -1
const clipped = { overflow: 'hidden' } as const
const content = { paddingTop: 10 }
const hidden = { display: 'none' } as const
