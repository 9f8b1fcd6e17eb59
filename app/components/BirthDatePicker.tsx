import { useState } from 'react'
import { useTranslateText } from '../contexts/locale'
import { toBirthDate, toLocalDay } from '../utils/dates'
import { formatTimestamp } from '../utils/dayjs'
import { DatePicker } from './DatePicker'
import { SelectField, type PickerTrigger } from './SelectField'

type Props = {
  /** Midnight UTC of the day. */
  date?: Date | null
  onChange: (date: Date) => void
  placeholder: string
  Trigger?: PickerTrigger
}

const LIKELY_DAY = new Date(2000, 5, 15)

export function BirthDatePicker({ date, onChange, placeholder, Trigger = SelectField }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const { locale } = useTranslateText()
  const day = date ? toLocalDay(date) : undefined
  const text = locale === 'ar' && day ? formatTimestamp(day, 'dddd D MMMM YYYY') : day?.toDateString()
  const close = () => setIsOpen(false)
  return (
    <>
      <Trigger text={text ?? placeholder} onPress={() => setIsOpen(true)} />
      {isOpen && (
        <DatePicker
          title={placeholder}
          value={day ?? LIKELY_DAY}
          onPick={picked => {
            close()
            onChange(toBirthDate(picked))
          }}
          onCancel={close}
        />
      )}
    </>
  )
}
