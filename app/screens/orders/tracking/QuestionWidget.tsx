import { View } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { BirthDatePicker } from '../../../components/BirthDatePicker'
import { QuietBottomButton } from '../../../components/BottomButton'
import { Card } from '../../../components/Card'
import { CountryPickerModal } from '../../../components/CountryPickerModal'
import { OutlineButton } from '../../../components/OutlineButton'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { showToast } from '../../../platform/toasts'
import { updateUserErrorSelector, userProfileSelector } from '../../../selectors/session'
import type { RootState } from '../../../state/rootReducer'
import { updateUserProcess } from '../../../state/session'
import { text } from '../../../theme/text'
import type { UserProfile } from '../../../types/session'
import { toLocalDay } from '../../../utils/dates'
import { GENDER_OPTIONS } from '../../../utils/session'
import { getQuestionKey, useQuestionOptions } from './questionOptions'

/** An hour and a half. */
const INTERVAL = 5400

/** Gives an answer, or opens what there is to choose from. */
const Answer = (button: { text: string; onPress: () => void }) => (
  <OutlineButton label={button.text} onPress={button.onPress} style={useWidgetStyles().answer} />
)

/** While the customer waits: one question about themselves, answered or put off with one tap. */
export function QuestionWidget() {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const styles = useWidgetStyles()
  const profile = useSelector(userProfileSelector)
  const { show, remindMeLater } = useQuestionOptions(INTERVAL)
  const question = profile && getQuestionKey(profile)
  if (!show || !question) return null

  const answer = (fields: Partial<UserProfile>) => {
    const thank = () => {
      // Called after a failure, too.
      if (updateUserErrorSelector(store.getState())) return
      showToast({ type: 'warning', text: t('questionWidget.thankyou') })
    }
    dispatch(updateUserProcess(fields, thank))
    remindMeLater()
  }
  return (
    <View style={styles.widget}>
      <View style={styles.head}>
        <View style={styles.line} />
        <Text style={styles.title}>{t('questionWidget.title')}</Text>
        <View style={styles.line} />
      </View>
      <Card style={styles.card}>
        <Text style={styles.question}>{t(`questionWidget.${question}`)}</Text>
        {question === 'gender' &&
          GENDER_OPTIONS.map(({ label, id }) => (
            <Answer key={id} text={t(label)} onPress={() => answer({ gender: id })} />
          ))}
        {question === 'birthdate' && (
          <BirthDatePicker
            Trigger={Answer}
            placeholder={t('accountScreen.selectDOB')}
            onChange={date => answer({ birthdate: toLocalDay(date).toDateString() })}
          />
        )}
        {question === 'nationality' && (
          <CountryPickerModal
            Trigger={Answer}
            placeholder={t('accountScreen.selectCountry')}
            searchPlaceholder={t('accountScreen.searchCountry')}
            onPress={nationality => answer({ nationality })}
          />
        )}
        <QuietBottomButton buttonText={t('questionWidget.remindMeLater')} onPress={remindMeLater} />
      </Card>
    </View>
  )
}

const useWidgetStyles = createPaletteStyles(palette => ({
  widget: { gap: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  line: { flex: 1, height: 1, backgroundColor: palette.cedar20 },
  title: { ...text.body, ...text.medium, color: palette.deepRed },
  card: { gap: 10, padding: 20, paddingBottom: 10 },
  question: { ...text.name, marginBottom: 10, color: palette.maroon },
  answer: { borderRadius: 4, borderColor: palette.tarvenRed10, backgroundColor: palette.tarvenRed10 },
}))
