/** Hears that another tab has written one of the saved records, as soon as the customer looks at this one. */
export function watchOtherTabs(keys: string[], onWritten: () => void) {
  let isWritten = false
  function look() {
    if (!isWritten || !document.hasFocus()) return
    isWritten = false
    onWritten()
  }
  window.addEventListener('storage', ({ key }) => {
    if (!key || !keys.includes(key)) return
    isWritten = true
    look()
  })
  window.addEventListener('focus', look)
}
