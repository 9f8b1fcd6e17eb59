import { useEffect, useState } from 'react'

/** How long the first tiles may keep code waiting, in milliseconds. */
const PATIENCE = 3000
/** The same for questions. A slow menu comes earlier. */
const PATIENCE_OF_QUESTIONS = 10_000
/** The carousel and the other tiles follow the first ones within so many milliseconds. */
const REST_OF_MENU = 500

const after = (milliseconds: number) => new Promise<void>(resolve => setTimeout(resolve, milliseconds))

let isThere = false
let tell = () => {}
const firstSight = new Promise<void>(resolve => (tell = resolve))

let welcome = () => {}
const questionsAreWelcome = new Promise<void>(resolve => (welcome = resolve))

/** Whether tiles have been on the screen since the app started. */
export const hadFirstSight = () => isThere

/** The same for a part of the screen, which is drawn again when they stand. */
export function useFirstSight() {
  const [isOver, setIsOver] = useState(isThere)
  useEffect(() => void firstSight.then(() => setIsOver(true)), [])
  return isOver
}

/** The first tiles stand, or the customer already wants something else. */
export function noteFirstSight() {
  isThere = true
  tell()
  setTimeout(welcome, REST_OF_MENU)
}

/** For code that the first tiles don't need: on a slow phone or line it would hold them up. */
export const afterFirstSight =
  <Code>(ask: () => Promise<Code>) =>
  () =>
    Promise.race([firstSight, after(PATIENCE)]).then(ask)

/** The menu can't come before the phone's question is answered. */
export const welcomeQuestions = () => welcome()

/** Below a question of the phone Android stops the app's timers: a menu that isn't there yet would not come. */
export const untilQuestionsAreWelcome = () => Promise.race([questionsAreWelcome, after(PATIENCE_OF_QUESTIONS)])
