import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { askForDate, DateWheel } from '../platform/DateWheel'
import { BottomButton } from './BottomButton'
import { OrderOptionTitle } from './OrderOptionTitle'
import { OrderTypeModal } from './OrderTypeModal'

type Props = {
  title: string
  /** Where the picker starts. */
  value: Date
  onPick: (date: Date) => void
  onCancel: () => void
}

/** Asks for a day, over everything, while it is mounted. */
export const DatePicker = (props: Props) =>
  askForDate ? <SystemDialog {...props} ask={askForDate} /> : <Sheet {...props} />

function SystemDialog({ ask, value, onPick, onCancel }: Props & { ask: NonNullable<typeof askForDate> }) {
  useEffect(() => {
    void ask(value).then(date => (date ? onPick(date) : onCancel()))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the dialog opens once, when the picker is mounted
  }, [])
  return null
}

function Sheet({ title, value, onPick, onCancel }: Props) {
  const { t, locale } = useTranslateText()
  const [date, setDate] = useState(value)
  return (
    <OrderTypeModal title={title} closeModal={onCancel}>
      <OrderOptionTitle title={title} closeModal={onCancel} />
      <View style={content}>
        <DateWheel label={title} locale={locale} value={date} onChange={setDate} />
        <BottomButton buttonText={t('homeScreen.modal.confirm')} onPress={() => onPick(date)} />
      </View>
    </OrderTypeModal>
  )
}

const content = { gap: 20, paddingHorizontal: 20, paddingBottom: 8 }
