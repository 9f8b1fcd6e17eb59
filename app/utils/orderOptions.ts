import type { TextKey, Translator } from '../i18n/translate'
import type { Branch } from '../types/branches'
import type { DeliveryLocation, SavedDeliveryLocation } from '../types/location'
import type { OrderFlow } from '../types/orders'
import { getPickupAddress } from './branches'
import { getShownLocationName } from './savedLocations'

/** The rows of the dialog that asks how the customer wants to order. The last one stands for in-store and curbside. */
export const OrderOptionId = { DELIVERY: 0, PICKUP: 1, ZOLK_THRU: 2, SCAN_TO_ORDER: 3 } as const

export type OrderOption = {
  id: number
  optionText: string
  /** The second line. */
  optionalText?: string
  isSelected: boolean
  disabled: boolean
  /** Whether the channel can be had isn't known yet. */
  loading: boolean
}

export type OrderOptionsInput = {
  flow: OrderFlow
  deliveryLocation?: DeliveryLocation | null
  selectedSavedLocation?: Pick<SavedDeliveryLocation, 'name'> | null
  pickupRestaurant?: Pick<Branch, 'name' | 'city'> | null
  isDeliveryEnabled: boolean
  /** Absent until the server has told its switches. */
  isPickupEnabled: boolean | undefined
  isPickupFromDriveThruEnabled: boolean | undefined
  isInStoreEnabled: boolean
}

export function getOrderOptions(t: Translator, input: OrderOptionsInput): OrderOption[] {
  const { flow, deliveryLocation, pickupRestaurant, isPickupEnabled, isPickupFromDriveThruEnabled } = input
  return [
    {
      id: OrderOptionId.DELIVERY,
      optionText: t(deliveryLocation ? 'homeScreen.modal.deliverTo' : 'homeScreen.modal.deliverToAddress'),
      optionalText: getConfirmedAddress(t, input),
      isSelected: flow === 'delivery',
      disabled: !input.isDeliveryEnabled,
      loading: false,
    },
    {
      id: OrderOptionId.PICKUP,
      optionText: t(
        isPickupEnabled === false ? 'homeScreen.modal.pickupFromRestaurant' : 'homeScreen.modal.pickupAvailable',
      ),
      optionalText: pickupRestaurant ? getPickupAddress(pickupRestaurant) : undefined,
      isSelected: flow === 'pickup',
      disabled: !isPickupEnabled,
      loading: isPickupEnabled === undefined,
    },
    {
      id: OrderOptionId.ZOLK_THRU,
      optionText: t('homeScreen.modal.pickupFromDriveThru'),
      isSelected: flow === 'online_drive_thru',
      disabled: !isPickupFromDriveThruEnabled,
      loading: isPickupFromDriveThruEnabled === undefined,
    },
    {
      id: OrderOptionId.SCAN_TO_ORDER,
      optionText: t('homeScreen.modal.scanToOrder'),
      isSelected: flow === 'in_store_order' || flow === 'curbside',
      disabled: !input.isInStoreEnabled,
      loading: false,
    },
  ]
}

function getConfirmedAddress(t: Translator, { deliveryLocation, selectedSavedLocation }: OrderOptionsInput) {
  const confirmed = t('homeScreen.modal.addressConfirmed')
  if (selectedSavedLocation?.name) return `${confirmed} ${getShownLocationName(selectedSavedLocation.name)}`
  return deliveryLocation ? confirmed : undefined
}

/** Leaves out the rows that the country or the server's switches don't offer. */
export const filterOptions = (options: OrderOption[], hideZolkThru: boolean, isInStoreEnabled: boolean) =>
  options.filter(
    ({ id }) =>
      !(hideZolkThru && id === OrderOptionId.ZOLK_THRU) && (isInStoreEnabled || id !== OrderOptionId.SCAN_TO_ORDER),
  )

/** The text of the button that confirms the chosen row. */
export function getCurrentButtonText(id?: number): TextKey {
  if (id === OrderOptionId.PICKUP) return 'homeScreen.modal.chooseRestaurant'
  if (id === OrderOptionId.ZOLK_THRU) return 'homeScreen.modal.chooseZolkThru'
  if (id === OrderOptionId.SCAN_TO_ORDER) return 'homeScreen.modal.openCamera'
  return 'homeScreen.modal.chooseAddress'
}

/** The channel that confirming the row chooses. */
export function getModalCurrentFlow(id: number | undefined, currentFlow: OrderFlow): OrderFlow {
  if (id === OrderOptionId.PICKUP) return 'pickup'
  if (id === OrderOptionId.ZOLK_THRU) return 'online_drive_thru'
  if (id === OrderOptionId.SCAN_TO_ORDER) return currentFlow === 'curbside' ? 'curbside' : 'in_store_order'
  return 'delivery'
}

/** What the home screen calls the channel. Pickup can be switched to curbside, which the customer knows as "Car Pickup". */
export function getCurrentFlow(t: Translator, flow: OrderFlow, isCurbsideOn: boolean) {
  const labels = {
    delivery: 'homeScreen.deliveryButton',
    pickup: isCurbsideOn ? 'locationScreen.curbsideOrder' : 'locationScreen.pickup',
    online_drive_thru: 'locationScreen.zolkThru',
    in_store_order: 'locationScreen.inStoreOrder',
    curbside: 'locationScreen.curbsideOrder',
  } as const
  return t(labels[flow])
}

/** The line under that name: the branch, or the place to deliver to. `headerContent` names the branch. */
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
  if (flow !== 'delivery' && headerContent) return headerContent
  if (selectedSavedLocation) return getShownLocationName(selectedSavedLocation.name)
  if (deliveryLocation) return ''
  return getShownLocationName(savedLocations[0]?.name ?? '')
}
