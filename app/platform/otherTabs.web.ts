/** In milliseconds. */
const PAUSE = 500

/** Hears that another tab has written one of the saved records, as soon as the customer is at this one. */
export function watchOtherTabs(keys: string[], onWritten: () => void) {
  let waiting: ReturnType<typeof setInterval> | undefined
  function look() {
    if (waiting === undefined || !document.hasFocus()) return
    clearInterval(waiting)
    waiting = undefined
    onWritten()
  }
  window.addEventListener('storage', ({ key }) => {
    if (!key || !keys.includes(key)) return
    // A customer may come back to the bank's page alone: it then has the focus, and this window hears of none.
    waiting ??= setInterval(look, PAUSE)
    look()
  })
  window.addEventListener('focus', look)
}
