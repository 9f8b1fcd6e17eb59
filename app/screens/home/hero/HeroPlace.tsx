import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { HomeMenuIcon } from '../../../icons/menu'
import { afterFirstSight } from '../../../platform/firstSight'
import { loadLater } from '../../../platform/loadLater'
import { PulsingView } from '../../../platform/PulsingView'
import { heroSectionsWithComboTimeRemaining, isHeroSectionAwaited, mayHaveHeroSection } from '../../../selectors/hero'
import { isMenuEmpty } from '../../../selectors/menus'
import { backgroundGradient } from '../../../theme/backgroundGradient'
import { colors } from '../../../theme/colors'
import { screenWidth } from '../../../utils/layoutSizes'
import { useHeaderSize } from '../CustomTransparentHeader'

const Hero = loadLater(
  afterFirstSight(async () => (await import('./Hero')).Hero),
  Coming,
)

/**
 * Where the carousel stands or will stand. If it stays away, its place closes, but not under the customer's eyes: the
 * dishes below would jump. A channel without a carousel leaves no place.
 */
export function HeroPlace({ height, isInSight }: { height: number; isInSight: boolean }) {
  const isFocused = useIsFocused()
  const headerSize = useHeaderSize().height
  const hasEntries = useSelector(heroSectionsWithComboTimeRemaining).length > 0
  const isAwaited = useSelector(isHeroSectionAwaited)
  const isOffered = useSelector(mayHaveHeroSection)
  const isNeeded = hasEntries || isAwaited
  const canMove = useSelector(isMenuEmpty) || !isInSight || !isFocused
  const [isOpen, setIsOpen] = useState(isNeeded)
  if (isNeeded !== isOpen && (isNeeded || canMove || !isOffered)) setIsOpen(isNeeded)

  if (!hasEntries && !isOpen) return <View style={{ height: headerSize }} />
  return (
    <View style={{ height }}>{hasEntries ? <Hero isInSight={isInSight} /> : isAwaited ? <Coming /> : <Missing />}</View>
  )
}

function Coming() {
  return <PulsingView style={coming} />
}

/** In place of pictures that were lost, or that there aren't. They may still come. */
function Missing() {
  return (
    <View style={useMissingStyles().ground}>
      <HomeMenuIcon size={screenWidth / 2} fillColor={colors.whiteAlpha(0.15)} />
    </View>
  )
}

const coming = { flex: 1, backgroundColor: colors.skeletonGrey }

const useMissingStyles = createPaletteStyles(({ deepRed, maroonGradient }) => ({
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    ...backgroundGradient(`linear-gradient(to bottom, ${deepRed}, ${maroonGradient})`),
  },
}))
