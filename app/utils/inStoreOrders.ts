import type { TextKey } from '../i18n/translate'

type PopupTexts = Readonly<Record<'title' | 'body' | 'cancelButton', TextKey>>

/** The popups of ordering inside a restaurant. */
export const inStoreOrderModalData = {
  locationFar: {
    title: 'inStoreOrderPopup.locationFar.title',
    body: 'inStoreOrderPopup.locationFar.body',
    cancelButton: 'inStoreOrderPopup.locationFar.close',
  },
  definition: {
    title: 'inStoreOrderPopup.inStoreOrderDefinition.title',
    body: 'inStoreOrderPopup.inStoreOrderDefinition.body',
    cancelButton: 'inStoreOrderPopup.inStoreOrderDefinition.close',
  },
  featureUnavailable: {
    title: 'inStoreOrderPopup.inStoreOrderUnavailable.title',
    body: 'inStoreOrderPopup.inStoreOrderUnavailable.body',
    cancelButton: 'inStoreOrderPopup.inStoreOrderUnavailable.close',
  },
  closedBranch: {
    title: 'inStoreOrderPopup.closedBranch.title',
    body: 'inStoreOrderPopup.closedBranch.body',
    cancelButton: 'inStoreOrderPopup.closedBranch.close',
  },
} as const satisfies Record<string, PopupTexts>

/** Only an invoice number of this length is one that the counter calls out. */
export const SOS_NUMBER_LENGTH = 3
