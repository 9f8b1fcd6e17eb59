import { useState } from 'react'
import { toBirthDate, toLocalDay } from '../utils/dates'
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
  const day = date ? toLocalDay(date) : undefined
  const close = () => setIsOpen(false)
  return (
    <>
      <Trigger text={day?.toDateString() ?? placeholder} onPress={() => setIsOpen(true)} />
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
