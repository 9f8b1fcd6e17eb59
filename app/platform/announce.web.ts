let place: HTMLElement | undefined
let next: ReturnType<typeof setTimeout> | undefined

/** Screen readers watch a place that stands already, and read what is written there. */
function makePlace() {
  const element = document.createElement('div')
  element.ariaLive = 'polite'
  element.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'
  document.body.append(element)
  return element
}

/** Tells news to those who don't see the screen. */
export function announce(words: string) {
  const at = (place ??= makePlace())
  const write = (text: string) => (at.textContent = text)
  clearTimeout(next)
  write('')
  // The same words again are news, too; and the title of a screen that has just come goes first.
  next = setTimeout(() => {
    write(words)
    // Emptied again: found later, these words would be old news.
    next = setTimeout(write, 5000, '')
  }, 500)
}
