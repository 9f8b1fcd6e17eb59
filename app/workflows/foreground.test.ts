import { runSaga } from 'redux-saga'
import { appStateChange } from '../state/session'
import { handleForegroundEvent } from './foreground'

it('takes its step only when the app comes back', async () => {
  const step = jest.fn(function* () {})
  const come = (state: Parameters<typeof appStateChange>[0]) =>
    runSaga({}, handleForegroundEvent(step), appStateChange(state)).toPromise()
  await come('background')
  expect(step).not.toHaveBeenCalled()
  await come('active')
  expect(step).toHaveBeenCalledTimes(1)
})
