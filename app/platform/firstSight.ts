/** How long the first tiles may keep others waiting, in milliseconds. */
const PATIENCE = 3000

let tell = () => {}
let firstSight: Promise<void> | undefined

const waitForIt = () =>
  (firstSight ??= new Promise(resolve => {
    tell = resolve
    setTimeout(resolve, PATIENCE)
  }))

let isThere = false

/** Whether tiles have been on the screen since the app started. */
export const hadFirstSight = () => isThere

/** The first tiles stand, or the customer already wants something else. */
export function noteFirstSight() {
  isThere = true
  void waitForIt()
  tell()
}

/** For code that the first tiles don't need: on a slow phone or line it would hold them up. */
export const afterFirstSight =
  <Code>(ask: () => Promise<Code>) =>
  () =>
    waitForIt().then(ask)
