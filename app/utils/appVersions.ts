/** The app's names in the server's list of versions. */
export const IOS_APP = 'Customer App iOS'
export const ANDROID_APP = 'Customer App Android'

/** "2.14.0.512" is 2.14.0, "3" is 3.0.0. */
const readVersion = (text: string | undefined) =>
  text
    ?.match(/\d+(\.\d+){0,2}/)?.[0]
    .split('.')
    .map(Number)

/** Whether the app is older than the server demands; what has no number forces nothing. */
export function isVersionBelow(installed: string, minimum: string | undefined) {
  const own = readVersion(installed)
  const demanded = readVersion(minimum)
  if (!own || !demanded) return false
  const difference = [0, 1, 2].map(part => (own[part] ?? 0) - (demanded[part] ?? 0)).find(part => part !== 0)
  return difference !== undefined && difference < 0
}
