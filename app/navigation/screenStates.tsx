import { useContext } from 'react'
import { View } from 'react-native'
import { RetryFetch } from '../components/RetryFetch'
import { InternetContext } from '../contexts/internet'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { useReconnection } from '../hooks/useReconnection'
import { hasNewBuild } from '../platform/newBuild'
import { restartApp } from '../platform/restart'

/** Stands below the header while the code of a screen arrives. */
export function ScreenShape() {
  const styles = useScreenShapeStyles()
  return (
    <View style={styles.screen}>
      <View style={styles.picture} />
      {[1, 2, 3].map(row => (
        <View key={row} style={styles.row}>
          <View style={styles.square} />
          <View style={styles.lines}>
            <View style={styles.line} />
            <View style={[styles.line, styles.shortLine]} />
          </View>
        </View>
      ))}
    </View>
  )
}

/** The code was lost on its way. It is asked for again by hand, and by itself when the connection returns. */
export function ScreenFailure({ onRetry }: { onRetry: () => void }) {
  const { isConnected } = useContext(InternetContext)
  async function retry() {
    // That code is gone for good: a new page has the new one, and still the basket.
    if (await hasNewBuild().catch(() => false)) await restartApp()
    else onRetry()
  }
  useReconnection(isConnected, () => void retry())
  return (
    <View style={useScreenShapeStyles().screen}>
      <RetryFetch onRetry={() => void retry()} />
    </View>
  )
}

const useScreenShapeStyles = createPaletteStyles(palette => {
  const block = { borderRadius: 6, backgroundColor: palette.cardBackgroundWhite }
  return {
    screen: { flex: 1, gap: 20, padding: 20, backgroundColor: palette.white },
    picture: { ...block, height: 180 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    square: { ...block, width: 65, height: 65 },
    lines: { flex: 1, gap: 10 },
    line: { ...block, height: 14 },
    shortLine: { width: '60%' },
  }
})
