/*
 * Lays out the line above the menu: the title at its start, the buttons for group orders and for
 * the order flow at its end. MenuHeader takes just the press handler from outside and passes it
 * on; ActionButtons reads the state of the order from the store and decides which buttons appear.
 * Both stand within one LetterLimit, so the title and the buttons grow by the same bound.
 */
import { memo, useEffect, useState } from 'react'
import { Animated, View } from 'react-native'
import { useSelector } from 'react-redux'
import { ActionButton } from '../../../components/ActionButton'
import { GroupOrderButtonLayout } from '../../../components/groupOrders/GroupOrderButtonLayout'
import { LetterLimit } from '../../../components/letterLimit'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useIsGuestOnGroUpOrder } from '../../../hooks/useIsGuestOnGroUpOrder'
import { HomeMenuIcon } from '../../../icons/menu'
import { isGroupOrderingEnabled } from '../../../selectors/configuration'
import { getIsCurbsideOn, getOrderFlow } from '../../../selectors/orderFlow'
import { isUserAuthenticated } from '../../../selectors/session'
import { FADE } from '../../../theme/motion'
import { text } from '../../../theme/text'
import { screenWidth } from '../../../utils/layoutSizes'
import { getCurrentFlow } from '../../../utils/orderOptions'

type Props = { onOrderFlowPress: () => void }

/** On the narrowest phones the buttons need its room. */
const hasSign = screenWidth >= 360

/** How far its letters may grow: with the longest name of a channel, both buttons still stand beside one another. */
const GROWTH = Math.min(2, screenWidth / 270)

/** The title of the menu, and how it is ordered. */
export const MenuHeader = memo(function MenuHeader({ onOrderFlowPress }: Props) {
  const { t } = useTranslateText()
  const styles = useMenuHeaderStyles()
  // With GROWTH, a screen 360 wide allows letters about 1.33 times as large; from 540 on the limit
  // stays at 2.
  return (
    <LetterLimit value={GROWTH}>
      <View style={styles.row}>
        <View style={styles.title}>
          {hasSign && <HomeMenuIcon size={30} />}
          <Text accessibilityRole="header" style={styles.titleText}>
            {t('homeScreen.ourMenu')}
          </Text>
        </View>
        <ActionButtons onOrderFlowPress={onOrderFlowPress} />
      </View>
    </LetterLimit>
  )
})

/**
 * A signed-in customer who isn't a guest gets both buttons if group orders are offered. A guest on
 * a group order never gets the order flow button, but when signed in sees the group button even
 * where group orders aren't offered.
 */
function ActionButtons({ onOrderFlowPress }: Props) {
  const { t } = useTranslateText()
  const flow = useSelector(getOrderFlow)
  const isCurbsideOn = useSelector(getIsCurbsideOn)
  const isGuest = useIsGuestOnGroUpOrder()
  // Made a boolean because React Native gets the left side of && as a child when it is falsy, and
  // a bare 0 or empty string there is not a valid child of a view.
  const isSignedIn = !!useSelector(isUserAuthenticated)
  const isGroupOrderOffered = useSelector(isGroupOrderingEnabled)
  // By the toolkit's own means: the animation kit comes after the first tiles.
  const [opacity] = useState(() => new Animated.Value(0))
  // The value from useState stays the same, so the fade runs once after mounting and not again
  // when the flow changes. start() returns nothing, which leaves the effect without a cleanup.
  useEffect(() => Animated.timing(opacity, { toValue: 1, duration: FADE, useNativeDriver: false }).start(), [opacity])
  return (
    <Animated.View style={[actionButtons, { opacity }]}>
      {isSignedIn && (isGroupOrderOffered || isGuest) && <GroupOrderButtonLayout />}
      {!isGuest && <ActionButton buttonText={getCurrentFlow(t, flow, isCurbsideOn)} onPress={onOrderFlowPress} />}
    </Animated.View>
  )
}

/**
 * The automatic margin takes up the free room and pushes the buttons to the end of the line, also
 * when they have wrapped onto a second one.
 */
const actionButtons = { flexDirection: 'row', alignItems: 'center', gap: 6, marginStart: 'auto' } as const

const useMenuHeaderStyles = createPaletteStyles(palette => ({
  row: {
    // Large letters on a narrow phone need a second line.
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    rowGap: 4,
    minHeight: 30,
    paddingHorizontal: 5,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: {
    ...text.section,
    letterSpacing: 1.75,
    color: palette.maroon,
  },
}))
