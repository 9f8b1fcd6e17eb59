import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { loadLater } from './loadLater'

const Page = ({ name }: { name: string }) => <Text>{name}</Text>
const Waiting = () => <Text>Waiting</Text>
const Failure = ({ onRetry }: { onRetry: () => void }) => <Text onPress={onRetry}>Lost</Text>

test('code that was lost with the connection is asked for again, and then is there at once', async () => {
  const ask = jest.fn(async () => Page).mockRejectedValueOnce(new Error('offline'))
  const Later = loadLater(ask, Waiting, Failure)
  render(<Later name="Orders" />)
  expect(screen.getByText('Waiting')).toBeVisible()
  const lost = await screen.findByText('Lost')
  await act(async () => void fireEvent.press(lost))
  expect(screen.getByText('Orders')).toBeVisible()

  render(<Later name="Cards" />)
  expect(screen.getByText('Cards')).toBeVisible()
  expect(ask).toHaveBeenCalledTimes(2)
})
