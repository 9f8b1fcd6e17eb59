import { act, render, waitFor } from '@testing-library/react-native'
import { doFetchProductsDone } from '../state/menus'
import { makeMenuEntry, makeProduct } from '../testing/catalogue'
import { createSurroundings } from '../testing/surroundings'
import { LoadAhead } from './LoadAhead'

test('the next screens wait for the menu, and one that is lost does not hold up the others', async () => {
  const screens = [
    { load: jest.fn(() => Promise.reject(new Error('offline'))) },
    { load: jest.fn(() => Promise.resolve()) },
  ]
  const surroundings = createSurroundings()
  render(<LoadAhead screens={screens} />, surroundings)
  await act(async () => new Promise(resolve => setTimeout(resolve, 300)))
  expect(screens[0]!.load).not.toHaveBeenCalled()
  act(() => void surroundings.store.dispatch(doFetchProductsDone([makeMenuEntry(makeProduct())])))
  await waitFor(() => expect(screens[1]!.load).toHaveBeenCalledTimes(1))
  expect(screens[0]!.load).toHaveBeenCalledTimes(1)
})
