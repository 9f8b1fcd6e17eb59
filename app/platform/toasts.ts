export type Toast = {
  text: string
  /** `warning` tells of something that failed. */
  type?: 'normal' | 'warning'
  /** Milliseconds on the screen. */
  duration?: number
}

type ShownToast = Toast & { id: number }

let current: ShownToast | undefined
let lastId = 0
const listeners = new Set<() => void>()

function change(next: ShownToast | undefined) {
  current = next
  listeners.forEach(listener => listener())
}

/** Says something in passing, above every screen. A newer toast takes the place of the one that shows. */
export const showToast = (toast: Toast) => change({ ...toast, id: ++lastId })

/** For the host that draws. */
export const toasts = {
  getCurrent: () => current,
  subscribe: (listener: () => void) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  hide(id: number) {
    if (current?.id === id) change(undefined)
  },
}
