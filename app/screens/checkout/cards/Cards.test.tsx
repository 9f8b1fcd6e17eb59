import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { HttpFailure } from '../../../api/http'
import { dialogs } from '../../../platform/dialogs'
import { getOpenRoutes, goBack, navigate } from '../../../platform/navigation'
import { setPaymentGatewayInfoDone } from '../../../state/checkout'
import { addPaymentMethod } from '../../../state/paymentMethods'
import { answerDialog } from '../../../testing/answerDialog'
import { AppScreens } from '../../../testing/AppScreens'
import { createSurroundings } from '../../../testing/surroundings'
import { AddCard } from './AddCard'
import { Cards } from './Cards'

let mockCards = [8, 1].map(id => ({
  id,
  cardNumber: `512345******000${id}`,
  nameOnCard: 'SARA ALI',
  expiryDate: '05/30',
}))

let mockRefusal: unknown
jest.mock('../../../api/askServer', () => ({
  askServer: async ({ method }: { method: string }) => {
    if (method !== 'GET') throw mockRefusal
    return mockCards
  },
}))

async function openCards() {
  const { actions, wrapper } = createSurroundings('en', setPaymentGatewayInfoDone({ card: 'mastercard' }))
  render(<AppScreens screens={{ Cards, AddCard }} first={{ name: 'Cards' }} />, { wrapper })
  await screen.findByRole('radio', { name: 'ENDING 0008' })
  return actions
}

async function answer(button: number) {
  await waitFor(() => expect(dialogs.getCurrent()).toBeDefined())
  return answerDialog(button)
}

it.each([
  ['in its own words', { errors: ['The card is in use'] }, 'The card is in use'],
  ['without any', '', 'Something went wrong. Please try again later.'],
])('a card that the server keeps is told, %s', async (_, data, message) => {
  mockRefusal = new HttpFailure({ status: 422, data })
  await openCards()
  fireEvent.press(screen.getByRole('radio', { name: 'ENDING 0001' }))
  fireEvent.press(screen.getByRole('button', { name: 'Delete card (ending 0001)' }))
  expect((await answer(1))?.title).toBe('Delete payment card')
  expect(await answer(0)).toMatchObject({ title: 'Error', message })
  expect(screen.getByRole('radio', { name: 'ENDING 0001' })).toBeOnTheScreen()
})

it('a card that another phone has deleted before just goes', async () => {
  mockRefusal = new HttpFailure({ status: 404, data: '' })
  await openCards()
  fireEvent.press(screen.getByRole('radio', { name: 'ENDING 0001' }))
  fireEvent.press(screen.getByRole('button', { name: 'Delete card (ending 0001)' }))
  mockCards = mockCards.filter(({ id }) => id !== 1)
  await answer(1)
  await waitFor(() => expect(screen.queryByRole('radio', { name: 'ENDING 0001' })).toBeNull())
  expect(dialogs.getCurrent()).toBeUndefined()
})

it('a card that is stored closes its own form alone', async () => {
  const actions = await openCards()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Add Card' })))
  const fields = {
    'CARDHOLDER NAME': 'Sara',
    'CARD NUMBER': '4111111111111111',
    'EXPIRES (MM/YY)': '05/31',
    CVV: '123',
  }
  for (const [label, text] of Object.entries(fields)) fireEvent.changeText(screen.getByLabelText(label), text)
  fireEvent.press(screen.getByRole('button', { name: 'Save Card' }))
  const { onSuccess } = actions.find(addPaymentMethod.match)!
  await act(async () => goBack())
  await act(async () => navigate('AddCard'))
  await act(async () => onSuccess?.())
  expect(getOpenRoutes()).toEqual(['Cards', 'AddCard'])
})
