/** How long a new screen may take until its title stands, in milliseconds. */
const PATIENCE = 3000

const isInSight = (element: Element) => element.isConnected && element.checkVisibility()

/** Where the keyboard was on each open screen, by the key of its route. */
const places = new Map<string, HTMLElement>()
let shown: string | undefined
let next: ReturnType<typeof setTimeout> | undefined

/** A field would bring up a phone's keyboard, and a dialog gives the focus back by itself. */
const cannotReturn = 'input, textarea, [role=dialog] *'

/** In a row that scrolls the browser is content with an edge of what the keyboard comes to. */
function showWhole(element: HTMLElement) {
  const { left, right } = element.getBoundingClientRect()
  const isCut = left < 0 || right > innerWidth
  if (isCut && element.matches(':focus-visible')) element.scrollIntoView({ block: 'nearest', inline: 'nearest' })
}

if (typeof document !== 'undefined')
  document.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof HTMLElement)) return
    if (shown && !target.matches(cannotReturn)) places.set(shown, target)
    showWhole(target)
  })

function findPlace() {
  const place = shown === undefined ? undefined : places.get(shown)
  if (place && isInSight(place)) return place
  const screen = Array.from(document.querySelectorAll('[role=main]')).findLast(isInSight)
  const title = Array.from(screen?.querySelectorAll<HTMLElement>('h1') ?? []).findLast(isInSight)
  if (title) title.tabIndex = -1
  return title
}

function moveFocus(left: Element | null, until: number) {
  const holder = document.activeElement ?? document.body
  const isHeld = holder !== document.body && isInSight(holder)
  const isLeaving = isHeld && holder === left
  // A field or a dialog of the new screen has taken it.
  if (isHeld && !isLeaving) return
  const place = isLeaving ? undefined : findPlace()
  if (place) place.focus({ preventScroll: true })
  else if (Date.now() < until) next = setTimeout(moveFocus, 50, left, until)
}

/**
 * A covered screen takes the focus with it, and a screen reader would stay silent in an empty page. It goes on at the title
 * of a new screen, and on one that shows again where it was.
 */
export function followScreenWithFocus(key: string | undefined) {
  if (key === shown) return
  const isFirst = shown === undefined
  shown = key
  clearTimeout(next)
  for (const [screen, place] of places) if (!place.isConnected) places.delete(screen)
  if (!isFirst) next = setTimeout(moveFocus, 0, document.activeElement, Date.now() + PATIENCE)
}
