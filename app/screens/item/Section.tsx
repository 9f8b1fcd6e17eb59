/*
 * Draws a white card with rounded upper corners over a coloured strip, of which only the top edge
 * stays visible. The strip shows a pattern on the national day and otherwise a gradient that
 * follows the reading direction. The caller supplies the content and decides whether the title
 * stands above it.
 */
import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { useContext } from 'react'
import { View } from 'react-native'
import { NationalDayPattern } from '../../components/NationalDayPattern'
import { Text } from '../../components/Text'
import { useColors } from '../../contexts/colors'
import { LocaleContext, useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'

/**
 * The visible height of the strip, used twice: as the top margin of the card and as part of the
 * strip's own height. Changing it here keeps the two in step.
 */
const STRIP = 12

/** The sheet below the dish, with a coloured strip looking out behind its upper edge. */
export function Section({ showTitle, children }: { showTitle: boolean; children: ReactNode }) {
  // The gradient points are plain coordinates that do not mirror themselves, so the x values are
  // swapped by hand: yellow starts at 0 from left to right and at 1 from right to left.
  const { t, isRTL } = useTranslateText()
  const { isTodayNationalDay } = useContext(LocaleContext)
  const { yellowGradient, orange, tarvenRed } = useColors()
  const styles = useSectionStyles()
  return (
    <View style={styles.place}>
      <View style={styles.strip}>
        {isTodayNationalDay ? (
          <NationalDayPattern />
        ) : (
          <LinearGradient
            colors={[yellowGradient, orange, tarvenRed]}
            locations={[0.1, 0.76, 1]}
            start={{ x: isRTL ? 1 : 0, y: 0.5 }}
            end={{ x: isRTL ? 0 : 1, y: 0.5 }}
            style={styles.fill}
          />
        )}
      </View>
      <View style={styles.card}>
        {showTitle && (
          <Text accessibilityRole="header" style={styles.title}>
            {t('itemScreen.customizeYourOrder')}
          </Text>
        )}
        {children}
      </View>
    </View>
  )
}

/**
 * The strip is 12 + 16 = 28 high while the card begins at 12, so they overlap by 16, the corner
 * radius. Without that overlap the page would show through beside the card's rounded corners. The
 * strip is positioned absolutely and comes before the card, so it takes no room and lies behind
 * it.
 */
const useSectionStyles = createPaletteStyles(palette => {
  // Strip and card share these corners so that their curves match. The strip also needs overflow
  // hidden, or its filling would stay square.
  const round = { borderTopStartRadius: 16, borderTopEndRadius: 16 }
  return {
    place: { marginTop: 28 },
    strip: { ...round, position: 'absolute', top: 0, start: 0, end: 0, height: STRIP + 16, overflow: 'hidden' },
    fill: { flex: 1 },
    card: { ...round, gap: 20, marginTop: STRIP, padding: 20, backgroundColor: palette.white },
    title: { ...text.name, textAlign: 'center', color: palette.maroon },
  }
})
