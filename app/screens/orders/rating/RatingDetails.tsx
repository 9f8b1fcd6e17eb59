import { useEffect } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useLeadingPress } from '../../../hooks/useLeadingPress'
import { doListFeedbacks } from '../../../state/ratings'
import { text } from '../../../theme/text'
import type { OrderRating } from '../../../types/ratings'
import { thumbs } from './thumbs'

const order: OrderRating[] = [1, 0]

/** As far as the letters of the question may grow: its longest word is as wide as its lines. */
const GROWTH = 1.5

/** "How was your experience?", on a red ground. The thumb up stands on the right in every language. */
export function RatingDetails({ onPress }: { onPress: (rating: OrderRating) => void }) {
  const { t, isRTL } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useRatingStyles()
  // Of two taps the second would make another review.
  const rate = useLeadingPress(onPress)
  // The reasons are asked for while the customer decides.
  useEffect(() => void dispatch(doListFeedbacks()), [dispatch])
  return (
    <View style={styles.block}>
      <Text maxFontSizeMultiplier={GROWTH} accessibilityRole="header" style={styles.title}>
        {t('rating.howWasYourExperience')}
      </Text>
      <View style={[styles.thumbs, isRTL && styles.mirrored]}>
        {order.map(rating => {
          const { Icon, name } = thumbs[rating]
          return (
            <Touchable key={rating} pressedLook="faded" onPress={() => rate(rating)} style={styles.thumb}>
              <Icon />
              <Text style={styles.label}>{t(name)}</Text>
            </Touchable>
          )
        })}
      </View>
    </View>
  )
}

const useRatingStyles = createPaletteStyles(palette => ({
  block: { alignItems: 'center', gap: 20, paddingVertical: 20 },
  title: { ...text.title, fontSize: 17, lineHeight: 23, maxWidth: 260, color: palette.white },
  thumbs: { flexDirection: 'row-reverse', alignSelf: 'stretch', justifyContent: 'space-around', paddingHorizontal: 24 },
  mirrored: { flexDirection: 'row' },
  thumb: { minWidth: 100, alignItems: 'center', gap: 12 },
  label: { ...text.body, color: palette.white },
}))
