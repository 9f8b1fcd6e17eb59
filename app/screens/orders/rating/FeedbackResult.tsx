import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BottomBar } from '../../../components/BottomBar'
import { BottomButton, QuietBottomButton } from '../../../components/BottomButton'
import { BrandMark } from '../../../components/BrandMark'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { contactCustomerCare } from '../../../hooks/contactCustomerCare'
import { getCountry } from '../../../selectors/countries'
import { text } from '../../../theme/text'
import type { OrderRating } from '../../../types/ratings'
import { shouldPromptAsync, showInAppReview } from './inAppReview'
import { thumbs } from './thumbs'

/** Thanks. A content customer may be asked to tell the store, another can call. */
export function FeedbackResult({ rating, onLeave }: { rating: OrderRating; onLeave: () => void }) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const country = useSelector(getCountry)
  const styles = useResultStyles()
  const { thanks, leadsTo } = thumbs[rating]
  useEffect(() => {
    if (leadsTo === 'review') void shouldPromptAsync().then(async isDue => void (isDue && (await showInAppReview())))
  }, [leadsTo])
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <BrandMark />
        <Text accessibilityRole="header" style={styles.title}>
          {t('rating.postRating.thankYou')}
        </Text>
        <Text style={styles.text}>{t(thanks)}</Text>
      </ScrollView>
      <BottomBar style={styles.foot}>
        {leadsTo === 'support' && (
          <BottomButton
            buttonText={t('rating.postRating.contactCustomerSupport')}
            onPress={contactCustomerCare(country, dispatch)}
          />
        )}
        <QuietBottomButton buttonText={t('rating.postRating.goBack')} onPress={onLeave} />
      </BottomBar>
    </View>
  )
}

const useResultStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.beige },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  title: { ...text.title, fontSize: 17, color: palette.maroon },
  text: { ...text.body, textAlign: 'center', color: palette.maroon },
  foot: { backgroundColor: palette.beige, boxShadow: 'none' },
}))
