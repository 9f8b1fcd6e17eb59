import { cleanup, render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { App } from '../app/App'
import { addToBasket } from '../app/state/basket'
import { persistor, store, workflows } from '../app/state/store'
import { makeProduct } from '../app/testing/catalogue'
import { rootWorkflow } from '../app/workflows/root'

/** Loaded any earlier, they nearly double what a slow phone does before the first price. */
const heavy = [
  'react-native-reanimated',
  'react-native-worklets',
  'react-native-keyboard-controller',
  'react-native-gesture-handler/src/components/Pressable',
]

/** In milliseconds. The code is compiled while the test runs, which takes long for the first time. */
const PATIENCE = 180_000
jest.setTimeout(PATIENCE)

it('the first tiles wait for no heavy kit, also where a basket lies below them', async () => {
  const loaded: (string | undefined)[] = []
  for (const kit of heavy) {
    jest.doMock(kit, () => {
      loaded.push(new Error(kit).stack)
      return jest.requireActual<object>(kit)
    })
  }
  // What comes after them never comes here.
  jest.doMock('../app/platform/firstSight', () => ({
    ...jest.requireActual<object>('../app/platform/firstSight'),
    afterFirstSight: () => () => new Promise(() => undefined),
    useFirstSight: () => false,
  }))
  store.dispatch(addToBasket({ id: 1, item: makeProduct({ id: 101 }), quantity: 1 }))
  const workflow = workflows.run(rootWorkflow)
  render(createElement(App))
  await screen.findByText('View Basket', {}, { timeout: PATIENCE })
  await screen.findAllByLabelText(/Classic Burger.*﷼/, {}, { timeout: PATIENCE })
  // Whatever still runs would load more after the test.
  workflow.cancel()
  cleanup()
  await persistor.flush()
  expect(loaded).toEqual([])
})
