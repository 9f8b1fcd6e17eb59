import { device } from '../platform/device'
import { applePay, hyperPay } from '../platform/payment'
import { settings } from '../platform/settings'
import { setCountry } from '../state/location'
import { store } from '../state/store'
import {
  createApplePaymentRequest,
  get3DS2,
  isApplePayAvailable,
  submitApplePayTransaction,
  submitHyperPayTransaction,
  submitStcPayTransaction,
} from './paymentModules'

jest.mock('../platform/payment', () => {
  const makeModule = (operations: string[]) => Object.fromEntries(operations.map(name => [name, jest.fn()]))
  return {
    hyperPay: makeModule([
      'isApplePayAvailable',
      'submitTransaction',
      'submitTokenizedTransaction',
      'submitApplePayTransaction',
      'submitStcPayTransaction',
    ]),
    applePay: makeModule(['canMakePayments', 'makePaymentRequest']),
  }
})

const given = (operation: keyof NonNullable<typeof hyperPay>) => jest.mocked(hyperPay!)[operation].mock.lastCall?.[0]

it('names a typed card in full, a stored one by its token, and its code only when there is one', async () => {
  const typed = { cardholderName: 'SARA ALI', cardNumber: '4111', expiresMonth: '05', expiresYear: '27', cvv: '123' }
  await submitHyperPayTransaction('ses', typed)
  expect(given('submitTransaction')).toEqual({
    checkoutID: 'ses',
    paymentBrand: 'VISA',
    holderName: 'SARA ALI',
    cardNumber: '4111',
    expiryMonth: '05',
    expiryYear: '2027',
    cvv: '123',
  })

  const facts = { id: 1, cardNumber: '4111', nameOnCard: 'SARA ALI', expiryDate: '05/27', requireSecurityCode: false }
  const stored = { checkoutID: 'ses', paymentBrand: 'VISA', tokenID: 'ptk' }
  await submitHyperPayTransaction('ses', { ...facts, paymentToken: 'ptk', cvv: '' })
  expect(given('submitTokenizedTransaction')).toStrictEqual(stored)
  await submitHyperPayTransaction('ses', { ...facts, paymentToken: 'ptk', cvv: '123' })
  expect(given('submitTokenizedTransaction')).toStrictEqual({ ...stored, cvv: '123' })
})

it('pays with Apple Pay in the money of the country, with STC Pay always in riyals', async () => {
  await submitApplePayTransaction('ses', 15)
  expect(given('submitApplePayTransaction')).toMatchObject({ amount: 15, countryCode: 'SA', currencyCode: 'SAR' })
  store.dispatch(setCountry('BH'))
  await submitApplePayTransaction('ses', 1.5)
  expect(given('submitApplePayTransaction')).toMatchObject({ amount: 1.5, countryCode: 'BH', currencyCode: 'BHD' })
  await submitStcPayTransaction('ses', 15, '0501234567')
  expect(given('submitStcPayTransaction')).toMatchObject({ amount: 15, countryCode: 'SA', currencyCode: 'SAR' })
})

it('opens no sheet without an amount', async () => {
  jest.mocked(hyperPay!).submitApplePayTransaction.mockClear()
  expect(await submitApplePayTransaction('ses', 0)).toBeUndefined()
  expect(given('submitApplePayTransaction')).toBeUndefined()
})

it('asks for the sheet in the name of the merchant', async () => {
  const request = { amount: '12.3', countryCode: 'SA', currencyCode: 'SAR', merchantLabel: 'Tarven' }
  await createApplePaymentRequest(request)
  expect(applePay!.makePaymentRequest).toHaveBeenCalledWith({ ...request, merchantId: 'merchant.practice.card' })
})

describe('on a phone', () => {
  const { platform } = device
  afterEach(() => Object.assign(device, { platform }))

  it.each([
    ['ios', 'hyperpay', true],
    ['ios', 'checkoutcom', true],
    ['ios', 'mastercard', false],
    ['android', 'hyperpay', false],
  ] as const)('%s can use Apple Pay over %s: %s', async (platform, gateway, isAvailable) => {
    Object.assign(device, { platform })
    jest.mocked(hyperPay!).isApplePayAvailable.mockResolvedValue(true)
    jest.mocked(applePay!).canMakePayments.mockResolvedValue(true)
    expect(await isApplePayAvailable(gateway)).toBe(isAvailable)
    jest.mocked(hyperPay!).isApplePayAvailable.mockRejectedValue(new Error('broken'))
    jest.mocked(applePay!).canMakePayments.mockRejectedValue(new Error('broken'))
    expect(await isApplePayAvailable(gateway)).toBe(false)
  })

  it.each([
    ['android', 'true', 'android'],
    ['ios', 'true', 'ios'],
    ['android', 'TRUE', undefined],
    ['ios', '1', undefined],
    ['web', 'true', undefined],
  ])('%s with the setting %s shows the newer check: %s', (platform, value, form) => {
    Object.assign(device, { platform })
    Object.assign(settings, { ANDROID_THREE_DS_2: value, IOS_THREE_DS_2: value })
    expect(get3DS2()).toBe(form)
  })
})
