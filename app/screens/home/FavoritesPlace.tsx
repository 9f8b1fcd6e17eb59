import { useIsFocused } from '@react-navigation/native'
import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { loadLater } from '../../platform/loadLater'
import { PulsingView } from '../../platform/PulsingView'
import { isFavoriteSectionExpected, showFavoriteSectionInHomeScreen } from '../../selectors/favorites'
import { isMenuLoading } from '../../selectors/menus'
import { colors } from '../../theme/colors'

const FavoriteOrdersSection = loadLater(
  async () => (await import('../../components/favorites/FavoriteOrdersSection')).FavoriteOrdersSection,
  Coming,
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
  return { isOpen, isFilled: hasFavorites && !isGroupOrderActive && hasSettled, isComing: isNeeded }
}

type Props = Pick<ReturnType<typeof useFavoritesPlace>, 'isFilled' | 'isComing'>

export const FavoritesPlace = memo(function FavoritesPlace({ isFilled, isComing }: Props) {
  return <View style={styles.place}>{isFilled ? <FavoriteOrdersSection /> : isComing && <Coming />}</View>
})

/** The shape of the first cards. It rests when the menu has failed, as the shape of the tiles does. */
function Coming() {
  const Row = useSelector(isMenuLoading) ? PulsingView : View
  return (
    <Row style={styles.cards}>
      <View style={styles.card} />
      <View style={styles.card} />
    </Row>
  )
}

/** A head and a row of cards. */
export const FAVORITES_HEIGHT = 208

const styles = StyleSheet.create({
  place: { minHeight: FAVORITES_HEIGHT },
  cards: { flexDirection: 'row', gap: 5, overflow: 'hidden', paddingTop: 48, paddingStart: 5 },
  card: { flexShrink: 0, width: 250, height: 152, borderRadius: 2, backgroundColor: colors.skeletonGrey },
})
