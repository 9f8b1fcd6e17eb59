import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { InternetContext } from '../../contexts/internet'
import { getAllCars, setAllCars, setCarsFailed } from '../../state/cars'
import { doLoginUserDone } from '../../state/session'
import { user } from '../../testing/session'
import { createSurroundings } from '../../testing/surroundings'
import { CarsList } from './CarsList'

it('says that the cars could not be read, never that there are none, and asks again', () => {
  const { store, actions, wrapper } = createSurroundings('en', doLoginUserDone(user))
  render(<CarsList />, { wrapper })
  act(() => void store.dispatch(setCarsFailed()))
  expect(screen.queryByText('No saved cars')).toBeNull()
  fireEvent.press(screen.getByRole('button', { name: 'Retry' }))
  expect(actions.filter(getAllCars.match)).toHaveLength(2)
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen()
  act(() => void store.dispatch(setAllCars([])))
  expect(screen.getByText('No saved cars')).toBeOnTheScreen()
})

it('leaves a lost list to the workflow when the connection is back: a car that was chosen since would be lost', () => {
  const { store, actions, wrapper } = createSurroundings('en', doLoginUserDone(user))
  const draw = (isConnected: boolean) => (
    <InternetContext value={{ isConnected }}>
      <CarsList />
    </InternetContext>
  )
  const { rerender } = render(draw(false), { wrapper })
  act(() => void store.dispatch(setCarsFailed()))
  rerender(draw(true))
  expect(actions.filter(getAllCars.match)).toHaveLength(1)
})
