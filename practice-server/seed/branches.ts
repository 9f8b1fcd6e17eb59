/*
 * Seeds the branches, the delivery areas and the menus that differ from place to place. Short site
 * rows for each city go through makeBranches, which fills in the common fields, and
 * makeAllBranches joins the cities into one list. The two menu tables are keyed by branch and area
 * ids; localMenuOf in pricing.ts tries the branch first, then the delivery area, and ends with an
 * empty menu.
 */
import type { CountryCode } from '../../app/types/countries'
import type { Names } from '../../app/types/languages'
import { DEFAULT_LOCATION } from '../../app/utils/location'
import type { StoredBranch } from '../world'

type Site = {
  /**
   * Must be unique over all cities, since branchMenus is keyed by this id alone.
   */
  id: number
  en: string
  ar: string
  latitude: number
  longitude: number
  /** Minutes. */
  wait: number
  /**
   * Replaces defaults of makeBranches, so a row names only what is unusual.
   */
  special?: Partial<StoredBranch>
}

/**
 * Wurud uses this on its own and stays open; Murabba is closed as well.
 */
const noArrival = { acceptingInStoreOrders: false, acceptingCurbsideOrders: false }

// prettier-ignore
const riyadh: Site[] = [
  { id: 11, en: 'Olaya', ar: 'العليا', latitude: 24.7095634, longitude: 46.6732543, wait: 12, special: { showSosNumberInTarvenApp: true } },
  { id: 12, en: 'Malaz', ar: 'الملز', latitude: 24.665, longitude: 46.735, wait: 18, special: { hasCustomMenu: true } },
  { id: 13, en: 'Sulaimaniyah', ar: 'السليمانية', latitude: 24.7, longitude: 46.69, wait: 10, special: { isOrqEptActive: true } },
  { id: 14, en: 'Murabba', ar: 'المربع', latitude: 24.69, longitude: 46.7, wait: 20, special: { isOpen: false, ...noArrival } },
  { id: 15, en: 'King Fahd Road', ar: 'طريق الملك فهد', latitude: 24.725, longitude: 46.66, wait: 5, special: { driveThrough: true } },
  { id: 16, en: 'Olaya Mall', ar: 'العليا مول', latitude: 24.7095634, longitude: 46.6738483, wait: 30, special: { hasCustomMenu: true } },
  { id: 17, en: 'Wurud', ar: 'الورود', latitude: 24.718, longitude: 46.68, wait: 45, special: noArrival },
  { id: 18, en: 'Nakheel', ar: 'النخيل', latitude: 24.74, longitude: 46.64, wait: 10, special: { isOrqEptActive: true } },
]

/** 0, 50, 1240 and 2950 m from the first. */
const jeddah: Site[] = [
  { id: 21, en: 'Corniche', ar: 'الكورنيش', latitude: 21.5433, longitude: 39.1728, wait: 0 },
  { id: 22, en: 'Balad', ar: 'البلد', latitude: 21.5437497, longitude: 39.1728, wait: 15 },
  { id: 23, en: 'Rawdah', ar: 'الروضة', latitude: 21.5544516, longitude: 39.1728, wait: 16 },
  { id: 24, en: 'Salamah', ar: 'السلامة', latitude: 21.56983, longitude: 39.1728, wait: 31 },
]
const manama: Site[] = [{ id: 31, en: 'Seef', ar: 'السيف', latitude: 26.170355, longitude: 50.540243, wait: 10 }]
const dubai: Site[] = [{ id: 41, en: 'Deira', ar: 'ديرة', latitude: 25.276987, longitude: 55.296249, wait: 10 }]

/**
 * special is spread last so that it wins over the defaults: Murabba first gets isOpen true, then
 * false from its row. Each call makes new branch objects, while city is one object shared by all
 * branches of the call.
 */
const makeBranches = (countryCode: CountryCode, city: Names, sites: Site[]): StoredBranch[] =>
  sites.map(({ id, en, ar, latitude, longitude, wait, special }) => ({
    id,
    name: { en, ar },
    city,
    countryCode,
    addressDescription: { en: `${en} Street`, ar: `شارع ${ar}` },
    latitude,
    longitude,
    isOpen: true,
    estimatedWaitingTime: wait,
    openingHours: [{ opensAt: 600, closesAt: 1380 }],
    licensee: { name: 'Sample Foods Co', vat: '300000000000003', commercialRegistration: '1010000000' },
    driveThrough: false,
    hasCustomMenu: false,
    acceptingInStoreOrders: true,
    acceptingCurbsideOrders: true,
    isOrqEptActive: false,
    showSosNumberInTarvenApp: false,
    curbsideExpectedBranchDelayMinutes: 10,
    supportsPickupCustomerArrivalFlow: true,
    pickupPreparationTimeStrategy: 'default',
    ...special,
  }))

export const makeAllBranches = () => [
  ...makeBranches('SA', { en: 'Riyadh', ar: 'الرياض' }, riyadh),
  ...makeBranches('SA', { en: 'Jeddah', ar: 'جدة' }, jeddah),
  ...makeBranches('BH', { en: 'Manama', ar: 'المنامة' }, manama),
  ...makeBranches('AE', { en: 'Dubai', ar: 'دبي' }, dubai),
]

/**
 * Radii are in metres: 1.5 * KILOMETRE is 1500.
 */
const KILOMETRE = 1000

/** Tested in this order. */
export const deliveryAreas = [
  { id: 603, latitude: 24.737, longitude: 46.575, radius: 1.5 * KILOMETRE, open: false },
  { id: 601, latitude: 24.7095634, longitude: 46.6732543, radius: 9 * KILOMETRE, open: true },
  { id: 602, latitude: 21.5433, longitude: 39.1728, radius: 9 * KILOMETRE, open: true },
  // Without a position the map opens there: nobody should have to look for Riyadh on it.
  { id: 604, ...DEFAULT_LOCATION, radius: 50 * KILOMETRE, open: true },
]

/** What a place sells otherwise than the rest of the chain. */
export type LocalMenu = {
  /**
   * By product id, in place of the product's own price; choices come on top. priceAt falls back
   * only when there is no entry, so a price of 0 would count.
   */
  prices?: Record<number, number>
  missing?: number[]
  /** Sizes on the mosaic; 111 and 117 close the gap that the missing 110 leaves. */
  tiles?: Record<number, { width: number; height: number }>
}

/**
 * A branch with an entry here hides the menu of a delivery area completely; the two are not
 * merged. Key 0 must stay free, because localMenuOf looks it up when no branch is given.
 */
export const branchMenus: Record<number, LocalMenu> = {
  12: {
    prices: { 101: 1700, 102: 1800 },
    missing: [110],
    tiles: { 111: { width: 2, height: 2 }, 117: { width: 1, height: 2 } },
  },
}

/**
 * Area 602 sells 101 for 1600 and the rest at the general price.
 */
export const areaMenus: Record<number, LocalMenu> = { 602: { prices: { 101: 1600 } } }
