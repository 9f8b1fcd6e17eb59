import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { loadLater } from '../../platform/loadLater'
import { isFavoriteSectionExpected, showFavoriteSectionInHomeScreen } from '../../selectors/favorites'

const FavoriteOrdersSection = loadLater(
  async () => (await import('../../components/favorites/FavoriteOrdersSection')).FavoriteOrdersSection,
)

type Sight = {
  /** The carousel above, and so perhaps these. */
  isInSight: boolean
  /** The first tiles have come: their way is free of the code for these. */
  hasSettled: boolean
}

/**
 * Whether there is a place where the favourites stand or will stand. Once there are tiles below, it closes only while
 * nobody sees it; a group order takes it away.
 */
export function useFavoritesPlace({ isInSight, hasSettled }: Sight) {
  const isFocused = useIsFocused()
  const hasFavorites = useSelector(showFavoriteSectionInHomeScreen)
  const isExpected = useSelector(isFavoriteSectionExpected)
  const isGroupOrderActive = useIsGroupOrderActive()
  const isNeeded = !isGroupOrderActive && (hasFavorites || isExpected)
  const [isOpen, setIsOpen] = useState(isNeeded)
  if (isNeeded !== isOpen && (isNeeded || isGroupOrderActive || !hasSettled || !isInSight || !isFocused))
    setIsOpen(isNeeded)
  return { isOpen, isFilled: hasFavorites && !isGroupOrderActive && hasSettled }
}

export const FavoritesPlace = ({ isFilled }: { isFilled: boolean }) => (
  <View style={place}>{isFilled && <FavoriteOrdersSection />}</View>
)

/** A head and a row of cards. */
export const FAVORITES_HEIGHT = 208

const place = { minHeight: FAVORITES_HEIGHT }
