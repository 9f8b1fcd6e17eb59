/** A browser gives the focus to what is clicked, too. */
export const isKeyboardFocus = () => !!document.activeElement?.matches(':focus-visible')

const BACK = ['ArrowUp', 'ArrowLeft']
const ON = ['ArrowDown', 'ArrowRight']

/** Within a group of choices the arrow keys go on to the next one, and choose it. Gives whether that was such a key. */
export function followArrowKey(key: string) {
  const choice = document.activeElement
  const group = choice?.closest('[role=radiogroup], [role=tablist]')
  if (!choice || !group || ![...BACK, ...ON].includes(key)) return false
  const isMirrored = key !== 'ArrowUp' && key !== 'ArrowDown' && getComputedStyle(group).direction === 'rtl'
  const step = ON.includes(key) === isMirrored ? -1 : 1
  const choices = Array.from(group.querySelectorAll<HTMLElement>('[role=radio], [role=tab]')).filter(
    other => other.ariaDisabled !== 'true',
  )
  const next = choices[(choices.findIndex(other => other === choice) + step + choices.length) % choices.length]
  next?.focus()
  next?.click()
  return true
}
