import { useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { BottomBar } from '../../../components/BottomBar'
import { BottomButton } from '../../../components/BottomButton'
import { InputTextWithBorder } from '../../../components/InputTextWithBorder'
import { OptionButton } from '../../../components/OptionButton'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useForAMoment } from '../../../hooks/useForAMoment'
import { FormWithBar } from '../../../platform/keyboard'
import { getOrderRatingId } from '../../../selectors/ratings'
import { orderFeedbackSubmitted } from '../../../state/analytics'
import { handleAddOrderFeedbackAsync } from '../../../state/ratings'
import type { RootState } from '../../../state/rootReducer'
import { text } from '../../../theme/text'
import type { OrderRating } from '../../../types/ratings'
import { filterLinks } from '../../../utils/textFilters'
import { thumbs } from './thumbs'

type Props = { orderId: number; rating: OrderRating; onFeedbackSubmit: () => void }

/** Reasons to tick; the last one opens a message of the customer's own. */
export function Feedback({ orderId, rating, onFeedbackSubmit }: Props) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const styles = useFeedbackStyles()
  const { Icon, name, answer, getReasons } = thumbs[rating]
  const options = useSelector(getReasons)
  // The first that come stay: later ones would push them away from under the finger.
  const [reasons, setReasons] = useState(options)
  if (reasons.length === 0 && options.length > 0) setReasons(options)
  const [chosen, setChosen] = useState<number[]>([])
  const [message, setMessage] = useState('')
  const [hadLink, setHadLink] = useForAMoment(false)

  const last = reasons.at(-1)
  const hasMessage = !!last && chosen.includes(last.id)
  const toggle = (id: number) => setChosen(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id]))
  const type = (words: string) => {
    const withoutLinks = filterLinks(words)
    setMessage(withoutLinks)
    if (withoutLinks !== words) setHadLink(true)
  }
  const submit = () => {
    const ids = reasons.map(({ id }) => id).filter(id => chosen.includes(id))
    const reviewId = getOrderRatingId(store.getState()) ?? -1
    dispatch(handleAddOrderFeedbackAsync(orderId, rating, ids, reviewId, hasMessage ? message : undefined))
    dispatch(orderFeedbackSubmitted())
    onFeedbackSubmit()
  }

  return (
    <View style={styles.screen}>
      <FormWithBar
        contentContainerStyle={styles.content}
        bar={
          <BottomBar>
            <BottomButton buttonText={t('submit')} disabled={chosen.length === 0} onPress={submit} />
          </BottomBar>
        }
      >
        <View style={styles.thumb}>
          <Icon />
        </View>
        <Text {...pageTitle} style={styles.title}>
          {t(name)}
        </Text>
        <Text style={styles.text}>{t(answer)}</Text>
        <Text style={styles.text}>{t('feedback.ChooseAllThatApply')}</Text>
        <View style={styles.reasons}>
          {reasons.map(({ id, label }) => (
            <OptionButton
              key={id}
              isOutlined
              accessibilityRole="checkbox"
              label={label}
              isSelected={chosen.includes(id)}
              onPress={() => toggle(id)}
            />
          ))}
        </View>
        {hasMessage && (
          <View style={styles.message}>
            <Text style={styles.messageHead}>{`${t('feedback.yourMessage')} ${t('feedback.optional')}`}</Text>
            <InputTextWithBorder
              inputLabel={t('feedback.anythingElseWeShouldKnow')}
              placeholder={t('feedback.addYourMessageHere')}
              returnKeyType="done"
              value={message}
              onChangeText={type}
              error={hadLink ? t('feedback.warningMessage') : ''}
            />
          </View>
        )}
      </FormWithBar>
    </View>
  )
}

const useFeedbackStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.beige },
  content: { alignItems: 'center', gap: 12, padding: 20 },
  thumb: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    backgroundColor: palette.deepRed,
  },
  title: { ...text.headline, color: palette.maroon },
  text: { ...text.body, textAlign: 'center', color: palette.maroon },
  reasons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10, marginVertical: 12 },
  message: { alignSelf: 'stretch', gap: 12 },
  messageHead: { ...text.name, color: palette.maroon },
}))
