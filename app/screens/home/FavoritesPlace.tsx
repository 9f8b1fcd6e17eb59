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

type Props = {
  /** The carousel above, and so perhaps these. */
  isInSight: boolean
  /** The first tiles have come: their way is free of the code for these. */
  hasSettled: boolean
}

/**
 * Where the favourites stand or will stand. Once there are tiles below, the place closes only while nobody sees it; a
 * group order takes it away.
 */
export function FavoritesPlace({ isInSight, hasSettled }: Props) {
  const isFocused = useIsFocused()
  const hasFavorites = useSelector(showFavoriteSectionInHomeScreen)
  const isExpected = useSelector(isFavoriteSectionExpected)
  const isGroupOrderActive = useIsGroupOrderActive()
  const isShown = hasFavorites && !isGroupOrderActive
  const isNeeded = !isGroupOrderActive && (hasFavorites || isExpected)
  const [isOpen, setIsOpen] = useState(isNeeded)
  if (isNeeded !== isOpen && (isNeeded || isGroupOrderActive || !hasSettled || !isInSight || !isFocused))
    setIsOpen(isNeeded)

  if (!isOpen) return null
  return <View style={place}>{isShown && hasSettled && <FavoriteOrdersSection />}</View>
}

/** A head and a row of cards. */
const place = { minHeight: 208 }
