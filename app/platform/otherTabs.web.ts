/** In milliseconds. */
const PAUSE = 500

/** Hears that another tab has written one of the saved records, as soon as the customer is at this one. */
export function watchOtherTabs(keys: string[], onWritten: () => void) {
  let waiting: ReturnType<typeof setInterval> | undefined
  function look() {
    if (waiting === undefined || document.hidden) return
    clearInterval(waiting)
    waiting = undefined
    onWritten()
  }
  // Windows stand side by side, too. What is brought up to date for who comes back to a tab then has to be as well.
  function comeBack() {
    if (waiting !== undefined && document.hasFocus()) document.dispatchEvent(new Event('visibilitychange'))
  }
  window.addEventListener('storage', ({ key }) => {
    if (!key || !keys.includes(key)) return
    // A customer may come back to the bank's page alone: it then has the focus, and this window hears of none.
    waiting ??= setInterval(comeBack, PAUSE)
    comeBack()
  })
  window.addEventListener('focus', comeBack)
  document.addEventListener('visibilitychange', look)
}
