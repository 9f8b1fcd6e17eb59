import { I18nManager } from 'react-native'

// The page's own script has set `dir` before anything was drawn.
const isRTL = typeof document !== 'undefined' && document.documentElement.dir === 'rtl'

export const direction = {
  isRTL,
  set(rtl: boolean) {
    try {
      localStorage.setItem('direction', rtl ? 'rtl' : 'ltr')
      return true
    } catch {
      return false
    }
  },
}

// The toolkit's own flag never changes in a browser, yet navigation and lists read it.
Object.assign(I18nManager, {
  isRTL,
  getConstants: () => ({ isRTL, doLeftAndRightSwapInRTL: false }),
})
