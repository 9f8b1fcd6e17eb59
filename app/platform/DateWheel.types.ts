import type { Locale } from '../types/languages'

export type DateWheelProps = {
  label: string
  locale: Locale
  value: Date
  onChange: (date: Date) => void
}
