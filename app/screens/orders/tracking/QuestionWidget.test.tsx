import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { getDefaultStore } from 'jotai'
import { storage } from '../../../platform/storage'
import { toasts } from '../../../platform/toasts'
import { doLoginUserDone, doUpdateUserError, type updateUserProcess } from '../../../state/session'
import { user } from '../../../testing/session'
import { createSurroundings } from '../../../testing/surroundings'
import { remindMeClickedAtAtom } from './questionOptions'
import { QuestionWidget } from './QuestionWidget'

const secondsAgo = (seconds: number) => JSON.stringify(new Date(Date.now() - seconds * 1000).toISOString())

/** A new start of the app on a phone that has this in its storage. */
async function open(stored?: string) {
  getDefaultStore().set(remindMeClickedAtAtom, undefined)
  await (stored
    ? storage.setItem('REMIND_ME_LATER_CLICKED_AT', stored)
    : storage.removeItem('REMIND_ME_LATER_CLICKED_AT'))
  const { wrapper, ...surroundings } = createSurroundings('en', doLoginUserDone(user))
  render(<QuestionWidget />, { wrapper })
  await waitFor(() => expect(getDefaultStore().get(remindMeClickedAtAtom)).toBeDefined())
  return surroundings
}

test('one answer is sent, and the next question waits', async () => {
  const { actions } = await open(secondsAgo(5401))
  fireEvent.press(screen.getByRole('button', { name: 'Female' }))
  expect(actions[0]).toMatchObject({ type: 'UPDATE_USER_PROCESS', payload: { gender: 2 } })
  expect(screen.queryByText('Remind me later')).toBeNull()
  expect(await storage.getItem('REMIND_ME_LATER_CLICKED_AT')).toMatch(/^"\d{4}-.*Z"$/)
})

test('a customer who has put it off is left in peace', async () => {
  await open(secondsAgo(5390))
  expect(screen.queryByText('Remind me later')).toBeNull()
})

test('the customer is thanked once the server has the answer, and only then', async () => {
  const { store, actions } = await open()
  fireEvent.press(screen.getByRole('button', { name: 'Male' }))
  expect(toasts.getCurrent()).toBeUndefined()
  const { onComplete } = actions[0] as ReturnType<typeof updateUserProcess>

  store.dispatch(doUpdateUserError({ errors: ['No'] }))
  onComplete?.()
  expect(toasts.getCurrent()).toBeUndefined()

  store.dispatch(doUpdateUserError())
  onComplete?.()
  expect(toasts.getCurrent()?.text).toBe('Your response has been submitted')
})
