/** The browser's own back button goes through the navigation's history and can't be held back. */
export const onBackPress = (_handler: () => boolean) => () => undefined as void

/** How to close each open dialog, the upper one last. */
const open: (() => void)[] = []

/** The browser's back button and the Escape key close the upper dialog. Returns the way to stop. */
export function closeOnBack(close: () => void) {
  open.push(close)
  return () => void open.splice(open.indexOf(close), 1)
}

/** Counts the customers of this page. Each entry of its history says in whose time it was made. */
let visit = 0

/**
 * The navigation keeps every state that the customer went through, and the browser's button would bring it back: after a
 * sign-out the first screen comes in place of those.
 */
export const forgetSteps = () => void visit++

/** How long a step through the page's history may take, in milliseconds. */
const STEP = 1000

/**
 * Stands before the navigation writes its first page. Another one lies behind it: "back" on the first screen would leave
 * the app at once, with its dialog.
 */
function watchBack() {
  const behind = { isBehindApp: true }
  const isBehind = (state: unknown) => typeof state === 'object' && state !== null && 'isBehindApp' in state
  if (history.state === null || isBehind(history.state)) {
    history.replaceState(behind, '')
    history.pushState(null, '')
  }

  // The navigation takes such steps, too; only the customer's own are meant for a dialog.
  let steppedAt = -Infinity
  const step = history.go.bind(history)
  history.go = steps => {
    steppedAt = Date.now()
    step(steps)
  }

  const stamp = (state: unknown) => ({ ...(state as object | null), visit })
  const [push, replace] = [history.pushState.bind(history), history.replaceState.bind(history)]
  history.pushState = (state, ...rest) => push(stamp(state), ...rest)
  history.replaceState = (state, ...rest) => replace(stamp(state), ...rest)
  const isOfFormerVisit = (state: unknown) =>
    typeof state === 'object' && state !== null && 'visit' in state && state.visit !== visit

  let isReturning = false
  const goForward = () => {
    isReturning = true
    step(1)
  }
  const leave = () => {
    step(-1)
    // In a new tab there is nowhere to go.
    setTimeout(() => isBehind(history.state) && goForward(), STEP)
  }
  const hear = (event: PopStateEvent) => {
    const isOwn = Date.now() - steppedAt < STEP
    steppedAt = -Infinity
    const close = isOwn ? undefined : open.at(-1)
    if (!isReturning && !close && !isBehind(event.state)) {
      // An entry without a name stands for the first one.
      if (!isOwn && isOfFormerVisit(event.state)) history.replaceState(null, '')
      return
    }
    event.stopImmediatePropagation()
    if (isReturning) isReturning = false
    else if (close) {
      goForward()
      close()
    } else leave()
  }
  addEventListener('popstate', hear, true)
  // The toolkit's own dialogs hear the key only some time after they show, and then keep it to themselves.
  const hearKey = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') open.at(-1)?.()
  }
  addEventListener('keyup', hearKey, true)
}

if (typeof history !== 'undefined') watchBack()
