import { useRoute, type RouteProp } from '@react-navigation/native'
import { useContext, useEffect, useState } from 'react'
import { View } from 'react-native'
import { RetryFetch } from '../components/RetryFetch'
import { useColors } from '../contexts/colors'
import { InternetContext } from '../contexts/internet'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { useReconnection } from '../hooks/useReconnection'
import { hasNewBuild } from '../platform/newBuild'
import { restartInPlace } from '../state/journey'
import type { RootRoutes, RouteName } from '../types/routes'

/** Of the screens that aren't white: between two dark ones a white page would flash. */
const grounds: { [Name in RouteName]?: 'beige' | 'cardBackgroundWhite' | 'deepRed' } = {
  Auth: 'deepRed',
  CountryPicker: 'deepRed',
  GroupOrderLockedScreen: 'deepRed',
  Order: 'deepRed',
  OrderDetails: 'cardBackgroundWhite',
  OrderHistoryDetails: 'deepRed',
  PostRating: 'beige',
}

/** Milliseconds in which most code arrives. A shape that goes at once would only flicker. */
const PATIENCE = 100

/** Stands below the header while the code of a screen arrives. */
export function ScreenShape() {
  const colors = useColors()
  const styles = useScreenShapeStyles()
  const ground = grounds[useRoute<RouteProp<RootRoutes>>().name]
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const patience = setTimeout(() => setIsLate(true), PATIENCE)
    return () => clearTimeout(patience)
  }, [])
  const block = [styles.block, ground && styles.shade]
  return (
    <View style={[styles.screen, ground && { backgroundColor: colors[ground] }]}>
      {isLate && (
        <>
          <View style={[block, styles.picture]} />
          {[1, 2, 3].map(row => (
            <View key={row} style={styles.row}>
              <View style={[block, styles.square]} />
              <View style={styles.lines}>
                <View style={[block, styles.line]} />
                <View style={[block, styles.line, styles.shortLine]} />
              </View>
            </View>
          ))}
        </>
      )}
    </View>
  )
}

/** The code was lost on its way. It is asked for again by hand, and by itself when the connection returns. */
export function ScreenFailure({ onRetry }: { onRetry: () => void }) {
  const { isConnected } = useContext(InternetContext)
  async function retry() {
    // That code is gone for good: a new page has the new one, and all that was chosen.
    if (await hasNewBuild().catch(() => false)) await restartInPlace()
    else onRetry()
  }
  useReconnection(isConnected, () => void retry())
  return (
    <View style={useScreenShapeStyles().screen}>
      <RetryFetch onRetry={() => void retry()} />
    </View>
  )
}

const useScreenShapeStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, gap: 20, padding: 20, backgroundColor: palette.white },
  block: { borderRadius: 6, backgroundColor: palette.cardBackgroundWhite },
  shade: { backgroundColor: palette.black10 },
  picture: { height: 180 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  square: { width: 65, height: 65 },
  lines: { flex: 1, gap: 10 },
  line: { height: 14 },
  shortLine: { width: '60%' },
}))
