import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { askServer } from '../../../api/askServer'
import { getOpenRoutes, navigate, pop } from '../../../platform/navigation'
import { openNavigation } from '../../../testing/navigation'
import { createSurroundings } from '../../../testing/surroundings'
import { DeleteSavedLocationConfirmation } from './DeleteSavedLocationConfirmation'

jest.mock('../../../api/askServer', () => ({
  ...jest.requireActual<typeof import('../../../api/askServer')>('../../../api/askServer'),
  askServer: jest.fn(),
}))

const openForm = (name: string) => navigate('SavedLocationForm', { locationName: name })

test.each([
  ['closes its own form', () => undefined, ['Home']],
  [
    'leaves the form of another place open',
    () => {
      pop()
      openForm('Work')
    },
    ['Home', 'SavedLocationForm'],
  ],
])('a late deletion %s', async (_, goOn, routes) => {
  let answer: (done: object) => void = () => undefined
  jest.mocked(askServer).mockReturnValue(new Promise(resolve => (answer = resolve)))
  const { wrapper } = createSurroundings()
  openNavigation()
  openForm('Home')
  const closePopup = jest.fn()
  const { unmount } = render(<DeleteSavedLocationConfirmation id={71} name="Home" closePopup={closePopup} />, {
    wrapper,
  })
  fireEvent.press(screen.getByRole('button', { name: 'Delete' }))
  await waitFor(() => expect(askServer).toHaveBeenCalled())
  unmount()
  goOn()
  await act(async () => answer({ status: 'ok' }))
  await waitFor(() => expect(closePopup).toHaveBeenCalled())
  expect(getOpenRoutes()).toEqual(routes)
})
