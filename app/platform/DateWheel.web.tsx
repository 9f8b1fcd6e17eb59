import type { DateWheelProps } from './DateWheel.types'

export const askForDate: ((value: Date) => Promise<Date | null>) | undefined = undefined

/** The field speaks of days without a time; here a day is its local midnight. */
const toText = (date: Date) => new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 10)

export const DateWheel = ({ label, value, onChange }: DateWheelProps) => (
  <input
    type="date"
    aria-label={label}
    value={toText(value)}
    onChange={({ target }) => {
      const [year, month, day] = target.value.split('-').map(Number)
      // Half typed, the field holds nothing.
      if (year && month && day) onChange(new Date(year, month - 1, day))
    }}
    style={{
      boxSizing: 'border-box',
      width: '100%',
      height: 52,
      padding: '0 14px',
      border: '1px solid #d8ccc6',
      borderRadius: 3,
      fontFamily: 'HelveticaNeue, sans-serif',
      fontSize: 18,
      color: '#631b02',
      background: '#ffffff',
    }}
  />
)
