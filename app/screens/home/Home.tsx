import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useAtomValue } from 'jotai'
import { memo, useCallback, useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { BasketSheet } from '../../components/basket/BasketSheet'
import { CurrentOrders } from '../../components/orders/CurrentOrders'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useIsGuestOnGroUpOrder } from '../../hooks/useIsGuestOnGroUpOrder'
import { afterFirstSight, noteFirstSight } from '../../platform/firstSight'
import { loadLater } from '../../platform/loadLater'
import { getDeliveryLocation } from '../../selectors/location'
import { getIsUserVerified, isUserAuthenticated } from '../../selectors/session'
import { isBasketOpenAtom } from '../../state/atoms'
import { isUnderWay } from '../../state/journey'
import type { RootState } from '../../state/rootReducer'
import { startupProcess } from '../../state/session'
import type { RootRoutes } from '../../types/routes'
import { HomeMenu } from './HomeMenu'
import { useBranchLink } from './useBranchLink'
import { useDefaultChannel } from './useDefaultChannel'
import { useDeliveryUnavailable } from './useDeliveryUnavailable'

/** What happens around the menu doesn't draw it anew. */
const Menu = memo(HomeMenu)

export const HomeDialogs = loadLater(afterFirstSight(async () => (await import('./dialogs/HomeDialogs')).HomeDialogs))

const mustVerifyNumber = (state: RootState) => !!isUserAuthenticated(state) && !getIsUserVerified(state)

/** The first screen: the menu, and over it what the app asks and tells. */
export function Home(props: StackScreenProps<RootRoutes, 'Home'>) {
  const dispatch = useDispatch()
  const styles = useHomeStyles()
  const isFocused = useIsFocused()
  const isGuest = useIsGuestOnGroUpOrder()
  const hasDeliveryLocation = useSelector(getDeliveryLocation) !== null
  const isHeldBack = useSelector(mustVerifyNumber)
  const [isEditing, setIsEditing] = useState(false)
  const toggleEditing = useCallback(() => {
    noteFirstSight()
    setIsEditing(isOpen => !isOpen)
  }, [])

  const isOpenedByLink = useBranchLink(props)
  useEffect(() => void dispatch(startupProcess()), [dispatch])
  useDefaultChannel()
  useDeliveryUnavailable(!isFocused)

  const isDue = !hasDeliveryLocation && !isUnderWay()
  const question = { showModalByDefault: isFocused && isDue, hideModal: !isFocused || isHeldBack }
  return (
    <SafeAreaView edges={edges} style={styles.screen}>
      <BelowBasket>
        <Menu onOrderFlowPress={toggleEditing} />
        <CurrentOrders />
      </BelowBasket>
      <BasketSheet />
      <HomeDialogs
        {...props}
        // A link to a branch has answered the question already.
        question={isGuest || isOpenedByLink ? undefined : question}
        isEditing={isFocused && isEditing}
        onEdited={toggleEditing}
      />
    </SafeAreaView>
  )
}

/**
 * Fingers use what an open basket leaves in sight. Screen readers would find the dishes under it as well, and press what
 * covers them.
 */
function BelowBasket({ children }: { children: ReactNode }) {
  const isCovered = useAtomValue(isBasketOpenAtom)
  return (
    <View
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      style={below}
    >
      {children}
    </View>
  )
}

// A layer of its own: phones would else draw the menu's header, and its shade, above the basket.
const below = { ...StyleSheet.absoluteFill, zIndex: 0 }

const edges = ['left', 'right'] as const

const useHomeStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.cardBackgroundWhite },
}))
