/** Minutes from midnight in Riyadh. */
export type OpeningHours = { opensAt: number; closesAt: number }

/** The company that runs a branch; it stands on receipts and in the e-invoice code. */
export type Licensee = { name: string; vat: string; commercialRegistration: string }

export type Branch = {
  id: number
  name: string
  city: string
  addressDescription: string
  latitude: number
  longitude: number
  isOpen: boolean
  /** Metres from the asked point; absent when no point was asked. */
  distance?: number
  /** Minutes. */
  estimatedWaitingTime: number
  openingHours: OpeningHours[]
  licensee?: Licensee
  hasCustomMenu: boolean
  acceptingInStoreOrders: boolean
  acceptingCurbsideOrders: boolean
  /** The kitchen gives estimates for this branch. */
  isOrqEptActive: boolean
  showSosNumberInTarvenApp: boolean
  curbsideExpectedBranchDelayMinutes?: number
  supportsPickupCustomerArrivalFlow?: boolean
  pickupPreparationTimeStrategy?: string
}

type BranchFacts = Omit<Branch, 'openingHours' | 'estimatedWaitingTime' | 'supportsPickupCustomerArrivalFlow'>

/** A branch as the lists of the location screens show it. */
export type BranchSummary = BranchFacts & {
  distance: number
  /** Minutes. */
  waitingTime: number
  /** Clock texts in the phone's time; absent without opening hours. */
  opensAt?: string
  closesAt?: string
  /** The customer's newest order came from here. */
  isLastOrderedFrom?: boolean
}

/** The branch of an order: picked from a list, or as the server sent it for a scanned code or a shared cart. */
export type ChosenBranch = BranchFacts & Partial<BranchSummary> & Partial<Pick<Branch, 'estimatedWaitingTime'>>

export type BranchFilter = 'open_now' | 'all_branches' | 'curbside'
