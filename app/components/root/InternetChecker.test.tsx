import { render } from '@testing-library/react-native'
import { InternetContext } from '../../contexts/internet'
import { dialogs } from '../../platform/dialogs'
import { createSurroundings } from '../../testing/surroundings'
import { InternetChecker } from './InternetChecker'

const answer = async () => dialogs.answer(dialogs.getCurrent()?.id ?? 0, 0)

test('a connection that comes and goes is told once, and again after the customer has read it', async () => {
  const withInternet = (isConnected: boolean) => (
    <InternetContext value={{ isConnected }}>
      <InternetChecker />
    </InternetContext>
  )
  const { rerender } = render(withInternet(true), createSurroundings())
  for (const isConnected of [false, true, false]) rerender(withInternet(isConnected))
  expect(dialogs.getCurrent()?.title).toBe('Internet connection is not available')
  await answer()
  expect(dialogs.getCurrent()).toBeUndefined()

  for (const isConnected of [true, false]) rerender(withInternet(isConnected))
  expect(dialogs.getCurrent()).toBeDefined()
  await answer()
})
