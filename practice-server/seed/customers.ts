/*
 * Makes a set of sample customers. makeCustomer completes a few given fields to a whole account,
 * and makeCustomers uses it for a list of accounts that differ in what they own and how far their
 * registration has got. Favourites name their products by productId, and the token made from the
 * customer's id is what findCustomer and the event stream compare to find out who is calling.
 */
import type { Car } from '../../app/types/cars'
import type { Customer } from '../world'

/**
 * The defaults describe a verified, complete account, and customer is spread last so that whatever
 * is given wins, even null. The email is built from the first name in lower case, so a name in
 * Arabic letters needs an email of its own, as 505 has. The empty lists are made anew in each
 * call, so two customers never share a default one.
 */
export const makeCustomer = (
  customer: Partial<Customer> & Pick<Customer, 'id' | 'firstName' | 'telephone'>,
): Customer => ({
  lastName: '',
  email: `${customer.firstName.toLowerCase()}@example.com`,
  preferredLocale: 'en',
  nationality: 'SA',
  birthdate: '1990-01-15',
  gender: 1,
  rememberToken: `tok-${customer.id}`,
  status: 'COMPLETE',
  isVerified: true,
  isIncomplete: false,
  isOtpRequired: false,
  verification: { telephone: customer.telephone },
  password: 'Passw0rd!',
  flags: {},
  cards: [],
  places: [],
  cars: [],
  favoriteLists: [],
  ...customer,
})

/** Where Sara lives. Deliveries go there when no other point is given. */
export const home = { latitude: 24.714, longitude: 46.6732543 }

/**
 * Ten cars with ten different shapes, while three colours take turns. Their ids start at 101,
 * clear of car 91 of customer 501.
 */
const manyCars: Car[] = [
  { id: 101, plateNumber: '1001 HUA', color: '#FFFFFF', shape: 'SUV', saved: true },
  { id: 102, plateNumber: '1002 HUB', color: '#000000', shape: 'SPORTCAR', saved: true },
  { id: 103, plateNumber: '1003 HUC', color: '#377DCA', shape: 'SEDAN', saved: true },
  { id: 104, plateNumber: '1004 HUD', color: '#FFFFFF', shape: 'VAN', saved: true },
  { id: 105, plateNumber: '1005 HUE', color: '#000000', shape: 'CROSSOVER', saved: true },
  { id: 106, plateNumber: '1006 HUF', color: '#377DCA', shape: 'HATCH', saved: true },
  { id: 107, plateNumber: '1007 HUG', color: '#FFFFFF', shape: 'PICKUP', saved: true },
  { id: 108, plateNumber: '1008 HUH', color: '#000000', shape: 'COUPE', saved: true },
  { id: 109, plateNumber: '1009 HUJ', color: '#377DCA', shape: 'DROPTOPS', saved: true },
  { id: 110, plateNumber: '1010 HUK', color: '#FFFFFF', shape: 'MINIVAN', saved: true },
]

/**
 * 501 has one card that asks for the security code and one that does not. 502 has null for
 * birthdate and gender. 503 sets status, isVerified and isIncomplete together, because none of
 * them is derived from the others. 504 needs an OTP, 505 gets push texts in Arabic through
 * preferredLocale, and 506 keeps the defaults for all but id, names and telephone.
 */
export const makeCustomers = (): Customer[] => [
  makeCustomer({
    id: 501,
    firstName: 'Sara',
    lastName: 'Ali',
    telephone: '00966501234567',
    birthdate: '1995-03-04',
    gender: 2,
    cards: [
      {
        id: 61,
        cardNumber: '512345******0008',
        number: '5123450000000008',
        nameOnCard: 'SARA ALI',
        expiryDate: '05/30',
        paymentToken: 'ptk-61',
        requireSecurityCode: false,
      },
      {
        id: 62,
        cardNumber: '411111******1111',
        number: '4111111111111111',
        nameOnCard: 'SARA ALI',
        expiryDate: '08/29',
        paymentToken: 'ptk-62',
        requireSecurityCode: true,
      },
    ],
    places: [
      {
        id: 71,
        name: 'Home',
        ...home,
        buildingInfo: 'Villa 12',
        additionalInfo: 'Ring the bell',
        floorNumber: 3,
        apartmentNumber: '7B',
      },
      {
        id: 72,
        name: 'Work',
        latitude: 24.7,
        longitude: 46.69,
        buildingInfo: 'Tower 4',
        additionalInfo: '',
        floorNumber: 9,
        apartmentNumber: '901',
      },
    ],
    cars: [{ id: 91, plateNumber: '1234 ABC', color: '#377DCA', shape: 'SEDAN', saved: true }],
    favoriteLists: [
      {
        id: 81,
        name: 'Lunch',
        favoriteListProducts: [
          { id: 1, productId: 101, quantity: 2 },
          { id: 2, productId: 171, quantity: 1 },
        ],
      },
      {
        id: 82,
        name: 'Family',
        favoriteListProducts: [
          { id: 3, productId: 110, quantity: 2 },
          { id: 4, productId: 130, quantity: 3 },
        ],
      },
      { id: 83, name: 'Sweet', favoriteListProducts: [{ id: 5, productId: 162, quantity: 1 }] },
    ],
  }),
  makeCustomer({
    id: 502,
    firstName: 'Omar',
    lastName: 'Hassan',
    telephone: '00966502345678',
    birthdate: null,
    gender: null,
  }),
  makeCustomer({
    id: 503,
    firstName: 'Layla',
    lastName: 'Nasser',
    telephone: '00966503456789',
    gender: 2,
    status: 'UNVERIFIED',
    isVerified: false,
    isIncomplete: true,
  }),
  makeCustomer({ id: 504, firstName: 'Yousef', lastName: 'Karim', telephone: '00966504567890', isOtpRequired: true }),
  makeCustomer({
    id: 505,
    firstName: 'نورة',
    lastName: 'سالم',
    email: 'noura@example.com',
    telephone: '00966505678901',
    preferredLocale: 'ar',
    gender: 2,
  }),
  makeCustomer({ id: 506, firstName: 'Khalid', lastName: 'Amin', telephone: '00966506789012' }),
  makeCustomer({
    id: 507,
    firstName: 'Huda',
    lastName: 'Omar',
    telephone: '00966507890123',
    gender: 2,
    cars: manyCars,
  }),
]
