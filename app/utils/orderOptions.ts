import type { TextKey, Translator } from '../i18n/translate'
import type { Branch } from '../types/branches'
import type { DeliveryLocation, SavedDeliveryLocation } from '../types/location'
import type { OrderFlow } from '../types/orders'
import { getPickupAddress } from './branches'
import { goesToAddress, isChosenByCode, ORDER_CHANNELS, orderFlows } from './orderChannels'
import { getShownLocationName } from './savedLocations'

/** A row of the dialog that asks how the customer wants to order. */
export type OrderOption = {
  flow: OrderFlow
  optionText: string
  /** The second line. */
  optionalText?: string
  isSelected: boolean
  disabled: boolean
  /** Whether the channel can be had isn't known yet. */
  loading: boolean
}

/** Which channels can be had. Absent until the server has told its switches. */
export type ChannelOffers = Record<OrderFlow, boolean | undefined>

export type OrderOptionsInput = {
  flow: OrderFlow
  deliveryLocation?: DeliveryLocation | null
  selectedSavedLocation?: Pick<SavedDeliveryLocation, 'name'> | null
  pickupRestaurant?: Pick<Branch, 'name' | 'city'> | null
  offers: ChannelOffers
}

type Row = {
  getText: (input: OrderOptionsInput) => TextKey
  getPlace?: (t: Translator, input: OrderOptionsInput) => string | undefined
  /** The text of the button that confirms the row. */
  button: TextKey
}

const scan: Row = { getText: () => 'homeScreen.modal.scanToOrder', button: 'homeScreen.modal.openCamera' }

const rows: Record<OrderFlow, Row> = {
  delivery: {
    getText: input => (input.deliveryLocation ? 'homeScreen.modal.deliverTo' : 'homeScreen.modal.deliverToAddress'),
    getPlace: getConfirmedAddress,
    button: 'homeScreen.modal.chooseAddress',
  },
  pickup: {
    getText: ({ offers }) =>
      offers.pickup === false ? 'homeScreen.modal.pickupFromRestaurant' : 'homeScreen.modal.pickupAvailable',
    getPlace: (_, { pickupRestaurant }) => (pickupRestaurant ? getPickupAddress(pickupRestaurant) : undefined),
    button: 'homeScreen.modal.chooseRestaurant',
  },
  online_drive_thru: {
    getText: () => 'homeScreen.modal.pickupFromDriveThru',
    button: 'homeScreen.modal.chooseZolkThru',
  },
  in_store_order: scan,
  curbside: scan,
}

/** Whether a list of channels shows it. Some stay when they can't be had: the customer looks for them. */
export const isListed = (flow: OrderFlow, offers: ChannelOffers) => !!offers[flow] || ORDER_CHANNELS[flow].staysListed

export function getOrderOptions(t: Translator, input: OrderOptionsInput): OrderOption[] {
  // The code tells which of its channels it is for: they share a row.
  const scanned = isChosenByCode(input.flow) ? input.flow : 'in_store_order'
  return orderFlows
    .filter(flow => !isChosenByCode(flow) || flow === scanned)
    .map(flow => ({
      flow,
      optionText: t(rows[flow].getText(input)),
      optionalText: rows[flow].getPlace?.(t, input),
      isSelected: flow === input.flow,
      disabled: !input.offers[flow],
      loading: input.offers[flow] === undefined,
    }))
}

function getConfirmedAddress(t: Translator, { deliveryLocation, selectedSavedLocation }: OrderOptionsInput) {
  const confirmed = t('homeScreen.modal.addressConfirmed')
  if (selectedSavedLocation?.name) return `${confirmed} ${getShownLocationName(selectedSavedLocation.name)}`
  return deliveryLocation ? confirmed : undefined
}

export const getConfirmText = (flow: OrderFlow) => rows[flow].button

/** What the home screen calls the channel. Pickup can be switched to curbside, which the customer knows as "Car Pickup". */
export const getCurrentFlow = (t: Translator, flow: OrderFlow, isCurbsideOn: boolean) =>
  t(ORDER_CHANNELS[ORDER_CHANNELS[flow].toCar === 'ifWished' && isCurbsideOn ? 'curbside' : flow].name)

/** The line under that name: the branch, or the place of a delivery. `headerContent` names the branch. */
export function getCurrentFlowOptionalText({
  flow,
  headerContent,
  deliveryLocation,
  selectedSavedLocation,
  savedLocations,
}: Pick<OrderOptionsInput, 'flow' | 'deliveryLocation' | 'selectedSavedLocation'> & {
  headerContent?: string
  savedLocations: readonly Pick<SavedDeliveryLocation, 'name'>[]
}) {
  if (!goesToAddress(flow)) return headerContent ?? ''
  if (selectedSavedLocation) return getShownLocationName(selectedSavedLocation.name)
  if (deliveryLocation) return ''
  return getShownLocationName(savedLocations[0]?.name ?? '')
}
