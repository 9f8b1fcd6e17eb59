import { cardType, getCardType, maskCardNumber, sanitizeCardInfo } from './cardTypes'

it.each([
  ['5888450000000003', 'MADA', 'MADA'],
  // Begins like a Visa card.
  ['4406471111111111', 'MADA', 'MADA'],
  // A range of Maestro names the same six digits.
  ['5043000000000000', 'MADA', 'MADA'],
  ['411111******1111', 'VISA', 'VISA'],
  ['5123450000000008', 'MASTER', 'MASTERCARD'],
  ['378282246310005', 'AMEX', 'AMERICAN-EXPRESS'],
  ['30569309025904', 'DINERS', 'DINERS-CLUB'],
])('%s is %s for the gateway on the phone and %s elsewhere', (number, hyperPay, others) => {
  expect(getCardType(number, 'hyperpay')).toBe(hyperPay)
  expect(getCardType(number, 'checkoutcom')).toBe(others)
})

it('a number of no brand has no type, and its failure does not repeat it', () => {
  expect(cardType('0000111122223333')).toBeUndefined()
  expect(() => getCardType('0000111122223333', 'hyperpay')).toThrow(/^The card is of no known brand$/)
})

it.each([
  ['', ''],
  ['5888450000000003', '5888 4500 0000 0003'],
  ['5888450000000003123', '5888 4500 0000 0003123'],
  ['378282246310005', '3782 822463 10005'],
  ['0000111122223333', '0000 1111 2222 3333'],
])('groups %p as %p', (number, grouped) => expect(maskCardNumber(number)).toBe(grouped))

it('takes the blanks around a name, not those inside', () => {
  const card = { cardNumber: '1', expiresMonth: '05', expiresYear: '30', cvv: '123' }
  expect(sanitizeCardInfo({ ...card, cardholderName: '  SARA ALI ' })).toEqual({ ...card, cardholderName: 'SARA ALI' })
})
