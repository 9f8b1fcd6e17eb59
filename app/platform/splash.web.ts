/** The page shows its launch screen from the beginning, behind the app. */
export const keepSplash = () => undefined

export const hideSplash = () => document.getElementById('launch')?.remove()
