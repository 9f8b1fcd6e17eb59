import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { hasNewBuild } from '../platform/newBuild'
import { restartApp } from '../platform/restart'
import { createSurroundings } from '../testing/surroundings'
import { ScreenFailure } from './screenStates'

jest.mock('../platform/newBuild')
jest.mock('../platform/restart')

test.each([
  ['is asked for again', false, 1, 0],
  ['comes with a new page, where the server has only a newer one', true, 0, 1],
])('the lost code of a screen %s', async (_, isNew, retries, restarts) => {
  jest.mocked(hasNewBuild).mockResolvedValue(isNew)
  jest.mocked(restartApp).mockClear()
  const retry = jest.fn()
  render(<ScreenFailure onRetry={retry} />, createSurroundings())
  await act(async () => void fireEvent.press(screen.getByRole('button')))
  expect(retry).toHaveBeenCalledTimes(retries)
  expect(restartApp).toHaveBeenCalledTimes(restarts)
})
