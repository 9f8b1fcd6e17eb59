/** What the page's address said when it was opened; moving through the app changes the address, a reload must not lose it. */
export function readAddress(names: string[]): Record<string, string> {
  if (typeof location === 'undefined') return {}
  const given = new URLSearchParams(location.search)
  const found: Record<string, string> = {}
  for (const name of names) {
    const value = given.get(name) ?? remembered(name)
    if (value === null) continue
    found[name] = value
    remember(name, value)
  }
  return found
}

function remembered(name: string) {
  try {
    return sessionStorage.getItem(`address.${name}`)
  } catch {
    return null
  }
}

function remember(name: string, value: string) {
  try {
    sessionStorage.setItem(`address.${name}`, value)
  } catch {
    // A blocked storage only means that a reload forgets it.
  }
}

/** Only of the address as it is now: a page opened without it is the ordinary one. */
export const isInAddress = (name: string) =>
  typeof location !== 'undefined' && new URLSearchParams(location.search).has(name)

/** The link by which the page was opened. */
export const openedPath = typeof location === 'undefined' ? '/' : location.pathname
