/** A browser gives the focus to what is clicked, too. */
export const isKeyboardFocus = () => !!document.activeElement?.matches(':focus-visible')
