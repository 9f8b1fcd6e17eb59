import { setSelectedCar } from '../state/cars'
import { doSetFeatureFlags } from '../state/configuration'
import {
  confirmCurbsideRestaurant,
  confirmInStoreOrderRestaurant,
  confirmPickupRestaurant,
  copyConfirmedChannelData,
  selectPickupRestaurant,
  setCountry,
  setIsCurbsideOn,
  setOrderFlow,
} from '../state/location'
import type { RootState } from '../state/rootReducer'
import { makeOrder } from '../testing/orders'
import { stateAfter } from '../testing/state'
import type { ChosenBranch } from '../types/branches'
import {
  getBranchOfMenu,
  getDeliveryMethod,
  getMarkerRestaurant,
  getOrderFlow,
  getOrderFlowChange,
  getOrderOptions,
  getShouldDisableZolkThruPickup,
  getShouldHideStcpayOption,
  isMenusPerBranchSupported,
} from './orderFlow'

const makeBranch = (fields: Partial<ChosenBranch>): ChosenBranch => ({ ...makeOrder().branch, ...fields })
const plain = makeBranch({ id: 1 })
const custom = makeBranch({ id: 2, hasCustomMenu: true })
const car = { id: 5, plateNumber: 'ABC 123', color: 'red', shape: 'SUV', saved: true }

const start = stateAfter()
const curbsidePickup = stateAfter(confirmPickupRestaurant(plain), setIsCurbsideOn(true))
const driveThru = doSetFeatureFlags({ onlineZolkThru: true })

test.each<[string, (state: RootState) => unknown, RootState, unknown]>([
  ['the first channel', getOrderFlow, start, 'delivery'],
  ['its name for the server', getDeliveryMethod, start, 'home_delivery'],
  ['no change of channel', getOrderFlowChange, start, 'deliveryToDelivery'],
  ['the first card', getMarkerRestaurant, start, 0],
  ['no drive-through without a country', getShouldDisableZolkThruPickup, stateAfter(driveThru), true],
  ['drive-through', getShouldDisableZolkThruPickup, stateAfter(driveThru, setCountry('SA')), false],
  ['no drive-through in Bahrain', getShouldDisableZolkThruPickup, stateAfter(driveThru, setCountry('BH')), true],
  ['no wallet without a country', getShouldHideStcpayOption, start, true],
  ['the wallet', getShouldHideStcpayOption, stateAfter(setCountry('SA')), false],

  ['pickup that is brought to the car', getDeliveryMethod, curbsidePickup, 'curbside'],
  [
    'from one pickup to another',
    getOrderFlowChange,
    stateAfter(
      confirmInStoreOrderRestaurant(plain),
      copyConfirmedChannelData('in_store_order'),
      setOrderFlow('pickup'),
    ),
    'pickupToPickup',
  ],
  ['from a delivery to pickup', getOrderFlowChange, stateAfter(setOrderFlow('curbside')), 'deliveryToPickup'],
  [
    'from pickup to a delivery',
    getOrderFlowChange,
    stateAfter(confirmPickupRestaurant(plain), copyConfirmedChannelData('pickup'), setOrderFlow('delivery')),
    'pickupToDelivery',
  ],

  ['the general menu for deliveries', isMenusPerBranchSupported, start, false],
  ['menus by area', isMenusPerBranchSupported, stateAfter(doSetFeatureFlags({ deliveryAreaMenu: true })), true],
  [
    'the menu of the picked branch',
    isMenusPerBranchSupported,
    stateAfter(setOrderFlow('pickup'), selectPickupRestaurant(custom)),
    true,
  ],
  [
    'in the restaurant only the scanned branch counts',
    isMenusPerBranchSupported,
    stateAfter(selectPickupRestaurant(custom), confirmInStoreOrderRestaurant(plain)),
    false,
  ],
  [
    'the branch to compare with',
    getBranchOfMenu,
    stateAfter(selectPickupRestaurant(custom), confirmCurbsideRestaurant(plain)),
    plain,
  ],

  ['the header of a delivery', getOrderOptions, start, { title: 'locationScreen.deliveryTo', content: '' }],
  [
    'the header of pickup, also when it is brought to the car',
    getOrderOptions,
    curbsidePickup,
    { title: 'locationScreen.restaurant', content: 'Olaya, Riyadh' },
  ],
  [
    'the header without a branch',
    getOrderOptions,
    stateAfter(setOrderFlow('online_drive_thru')),
    { title: 'locationScreen.zolkThruPickup', content: undefined },
  ],
  [
    'the header of curbside',
    getOrderOptions,
    stateAfter(confirmCurbsideRestaurant(makeBranch({ addressDescription: undefined })), setSelectedCar(car)),
    { title: 'locationScreen.curbsidePickup', content: '', carInfo: car },
  ],
])('%s', (_, read, state, answer) => {
  expect(read(state)).toEqual(answer)
})
