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

/** An open panel closes when the keyboard goes on to the screen below it, which it covers, and by the Escape key. */
export function closeWhenLeft(panel: object | null, close: () => void) {
  if (!(panel instanceof HTMLElement)) return () => undefined
  const screen = panel.closest('[role=main]')
  const hearFocus = ({ target }: FocusEvent) => {
    if (target instanceof Node && screen?.contains(target) && !panel.contains(target) && isKeyboardFocus()) close()
  }
  const hearKey = ({ key }: KeyboardEvent) => {
    if (key !== 'Escape') return
    // What opens it stays in sight.
    panel.querySelector<HTMLElement>('[aria-expanded]')?.focus()
    close()
  }
  document.addEventListener('focusin', hearFocus)
  panel.addEventListener('keydown', hearKey)
  return () => {
    document.removeEventListener('focusin', hearFocus)
    panel.removeEventListener('keydown', hearKey)
  }
}

export type CardKey = { key: string; altKey?: boolean; metaKey?: boolean; preventDefault: () => void }

/** Of cards side by side: which way the pressed key leads, 1 to the next one. */
export function readCardKey(event: CardKey, isMirrored: boolean) {
  // With these the arrows are the browser's own way back.
  if (event.altKey || event.metaKey) return 0
  if (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft') return 0
  // The browser would scroll by itself as well.
  event.preventDefault()
  return (event.key === 'ArrowRight') === isMirrored ? -1 : 1
}

/** Gives the focus to the first control of a card that has just come into reach. */
export function focusCard(card: object | null) {
  if (card instanceof HTMLElement) card.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true })
}
