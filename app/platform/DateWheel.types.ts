export type DateWheelProps = {
  label: string
  value: Date
  onChange: (date: Date) => void
}
