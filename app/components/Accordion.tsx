import { useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, { Easing, FadeIn, useAnimatedStyle, withTiming } from 'react-native-reanimated'
import { useColors } from '../contexts/colors'
import { CaretIcon } from '../icons/arrows'
import { CURVE, FADE, MOVE } from '../theme/motion'
import { Row } from './Row'

type Props = {
  title: string
  text?: string
  icon?: ReactNode
  isOpenAtFirst?: boolean
  onToggle?: (isOpen: boolean) => void
  rowStyle?: StyleProp<ViewStyle>
  /** Stands before the caret. */
  detail?: ReactNode
  /** For one that can be swept aside. */
  enableGestureTouch?: boolean
  children: ReactNode
}

/** A row that opens below itself. */
export function Accordion({ isOpenAtFirst = false, onToggle, rowStyle, detail, children, ...row }: Props) {
  const [isOpen, setIsOpen] = useState(isOpenAtFirst)
  const toggle = () => {
    setIsOpen(!isOpen)
    onToggle?.(!isOpen)
  }
  return (
    <View>
      <Row
        {...row}
        style={rowStyle}
        aria-expanded={isOpen}
        onPress={toggle}
        end={
          <>
            {detail}
            <TurningCaret isOpen={isOpen} />
          </>
        }
      />
      {isOpen && (
        <Animated.View entering={FadeIn.duration(FADE)} style={content}>
          {children}
        </Animated.View>
      )}
    </View>
  )
}

/** Points down to what can be opened, and up from what is open. */
export function TurningCaret({ isOpen }: { isOpen: boolean }) {
  const { deepRed } = useColors()
  const turn = useAnimatedStyle(
    () => ({
      transform: [
        { rotate: withTiming(isOpen ? '-90deg' : '90deg', { duration: MOVE, easing: Easing.bezier(...CURVE) }) },
      ],
    }),
    [isOpen],
  )
  return (
    <Animated.View style={turn}>
      <CaretIcon bgColor={deepRed} />
    </Animated.View>
  )
}

const content = { marginTop: 10 }
