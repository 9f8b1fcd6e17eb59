import { act, fireEvent, screen } from '@testing-library/react-native'
import type { TextInputProps } from 'react-native'
import { createCardToken } from '../../../api/cardTokens'
import { queryClient } from '../../../api/queryClient'
import { goBack, navigate } from '../../../platform/navigation'
import { cancelCheckout, checkoutWithCard, setPaymentGatewayInfoDone, startCheckout } from '../../../state/checkout'
import { openPayment } from '../../../testing/openPayment'
import type { PaymentCard } from '../../../types/checkout'
import { refreshCards } from '../../../workflows/payment/sessions'

let mockCards: object[] = []
jest.mock('../../../api/askServer', () => ({ failWith: () => () => undefined, askServer: async () => mockCards }))
jest.mock('../../../api/cardTokens', () => ({
  ...jest.requireActual<object>('../../../api/cardTokens'),
  createCardToken: jest.fn(),
}))

/** As phones do: they cut what is too long for the field. */
function type(label: string, text: string) {
  const field = screen.getByLabelText(label)
  const { maxLength } = field.props as TextInputProps
  fireEvent.changeText(field, text.slice(0, maxLength))
}
const pay = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Pay with card' })))

async function openForm(card: 'mastercard' | 'checkoutcom') {
  const payment = await openPayment()
  await payment.go(() => navigate('PayWithCard'))
  await payment.go(() => payment.store.dispatch(setPaymentGatewayInfoDone({ card })))
  return payment
}

function typeCard() {
  type('CARDHOLDER NAME', 'Sara Ali ')
  type('CARD NUMBER', '٤١١١ 1111 1111 1111')
  // Some phones fill it in like this.
  type('EXPIRES (MM/YY)', '05/2031')
  type('CVV', '923')
}

it('says what is missing from the first letter on, and no sooner', async () => {
  await openForm('mastercard')
  expect(screen.queryByRole('alert')).toBeNull()
  type('CARDHOLDER NAME', 'S')
  expect(screen.getByRole('alert')).toHaveTextContent('Please enter your card number')
  expect(screen.getByRole('button', { name: 'Pay with card' })).toBeDisabled()
})

it('hands the card over once and keeps it nowhere', async () => {
  const { dispatched, store } = await openForm('mastercard')
  typeCard()
  expect(screen.getByLabelText('CARD NUMBER')).toHaveDisplayValue('4111 1111 1111 1111')
  expect(screen.getByLabelText('EXPIRES (MM/YY)')).toHaveDisplayValue('05/31')
  // As an iPhone's "Done" does above the digits.
  await act(async () => fireEvent(screen.getByLabelText('CVV'), 'submitEditing'))
  expect(dispatched(checkoutWithCard)).toHaveLength(0)
  await pay()
  const [press] = dispatched(checkoutWithCard)
  expect(press?.payload).toMatchObject({
    cardInfo: { cardholderName: 'Sara Ali', cardNumber: '4111111111111111', expiresMonth: '05', cvv: '923' },
    saveCard: true,
  })
  const kept = JSON.stringify([
    store.getState(),
    queryClient
      .getQueryCache()
      .getAll()
      .map(({ state, queryKey }) => [state, queryKey]),
    queryClient
      .getMutationCache()
      .getAll()
      .map(({ state }) => state),
  ])
  expect(kept).not.toMatch(/\b4111|\b923\b/)
})

it('who leaves while the card service thinks pays nothing', async () => {
  let answer: (token: string) => void = () => undefined
  jest.mocked(createCardToken).mockReturnValue(new Promise(resolve => (answer = resolve)))
  const { dispatched, go } = await openForm('checkoutcom')
  typeCard()
  await pay()
  await go(goBack)
  await act(async () => answer('tok_1'))
  expect(createCardToken).toHaveBeenCalledTimes(1)
  expect(dispatched(checkoutWithCard)).toHaveLength(0)
})

it('a refused card is told, and the form keeps what was typed', async () => {
  jest.mocked(createCardToken).mockRejectedValue(new Error('Refused'))
  const { dispatched } = await openForm('checkoutcom')
  typeCard()
  await pay()
  expect(screen.getByRole('alert')).toHaveTextContent(/^An error occurred submitting/)
  expect(screen.getByLabelText('CVV')).toHaveDisplayValue('923')
  expect(dispatched(checkoutWithCard)).toHaveLength(0)
  expect(screen.getByRole('button', { name: 'Pay with card' })).toBeEnabled()
})

const savedCard: PaymentCard = {
  id: 61,
  cardNumber: '512345******0008',
  nameOnCard: 'SARA ALI',
  paymentToken: 'ptk-61',
  requireSecurityCode: true,
}

it('a stored card without an expiry date says so, and closes no screen', async () => {
  mockCards = [savedCard]
  const { go } = await openPayment()
  await go(() => navigate('PayWithCard', { savedCard }))
  type('CVV', '923')
  expect(screen.getByRole('alert')).toHaveTextContent(/expiration month$/)
})

it('the form of a stored card that another phone has deleted closes once the list says so, after a payment that runs', async () => {
  mockCards = [savedCard]
  const { go, store, routes } = await openPayment()
  await go(() => navigate('PayWithCard', { savedCard }))
  await go(() => store.dispatch(startCheckout()))
  mockCards = []
  await go(() => void refreshCards())
  expect(routes()).toEqual(['Home', 'Payment', 'PayWithCard'])
  await go(() => store.dispatch(cancelCheckout()))
  expect(routes()).toEqual(['Home', 'Payment'])
})
