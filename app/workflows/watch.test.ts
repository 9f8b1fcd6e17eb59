import { runSaga, stdChannel } from 'redux-saga'
import { put, take } from 'typed-redux-saga'
import { crashReports } from '../platform/crashList'
import { clearError } from '../state/errors'
import { signOut } from '../state/session'
import { untilSessionEnds, watchEvery } from './watch'

it('a handler that fails is reported and ends nothing', () => {
  const channel = stdChannel()
  const dispatch = jest.fn()
  const failure = new Error('broken')
  const workflow = runSaga({ channel, dispatch }, function* () {
    yield* watchEvery(signOut, () => {
      throw failure
    })
    yield* watchEvery([signOut, clearError], function* ({ type }) {
      yield* put({ type: `heard ${type}` })
    })
  })
  for (const action of [signOut(), clearError(), signOut()]) channel.put(action)
  expect(dispatch.mock.calls.flat()).toEqual([
    { type: 'heard SIGNOUT' },
    { type: 'heard CLEAR_ERROR' },
    { type: 'heard SIGNOUT' },
  ])
  expect(crashReports.map(({ error }) => error)).toEqual([failure, failure])
  expect(workflow.isRunning()).toBe(true)
})

it('what ends with the session takes no further step, though its request gives way to the same sign-out', () => {
  const channel = stdChannel()
  const goOn = jest.fn()
  const handler = untilSessionEnds(function* () {
    yield* take(signOut)
    goOn()
  })
  runSaga({ channel }, handler)
  channel.put(signOut())
  expect(goOn).not.toHaveBeenCalled()
})
