import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { goBack, push } from '../platform/navigation'
import { doSetFeatureFlags } from '../state/configuration'
import { doRegisterUserDone, registerProcess } from '../state/session'
import { AppScreens } from '../testing/AppScreens'
import { user } from '../testing/session'
import { createSurroundings } from '../testing/surroundings'
import { AuthStack } from './AuthStack'

it.each([
  ['back at the sign-in', goBack],
  ['at a sign-in above it', () => push('Auth', { screen: 'Login' })],
])('a registration that is answered late asks whoever is %s for the code', async (_, leave) => {
  const { store, actions, wrapper } = createSurroundings('en', doSetFeatureFlags({ enableQuickRegister: true }))
  const first = { name: 'Auth', params: { screen: 'Login' } } as const
  render(<AppScreens screens={{ Auth: AuthStack }} first={first} />, { wrapper })
  act(() => push('Auth', { screen: 'Register' }))
  fireEvent.changeText(screen.getByLabelText('MOBILE'), '509990001')
  fireEvent.changeText(screen.getByLabelText('PASSWORD'), 'Passw0rd!')
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Register' })))
  const request = actions.find(registerProcess.match)!
  act(leave)
  await act(async () => {
    store.dispatch(doRegisterUserDone({ ...user, isVerified: false }))
    request.onSuccess(false)
  })
  expect(screen.getByLabelText('Digit 1 of the code')).toBeOnTheScreen()
})
