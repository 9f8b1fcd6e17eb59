import { useState } from 'react'

export function useCheckboxState(initial = false) {
  const [checked, setChecked] = useState(initial)
  return { checked, toggle: () => setChecked(current => !current) }
}
