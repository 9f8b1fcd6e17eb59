import { listWords } from '../i18n/lists'
import type { Branch, BranchFilter } from '../types/branches'

export const BRANCH_FILTERS = {
  openNow: 'open_now',
  allBranches: 'all_branches',
  curbside: 'curbside',
} as const satisfies Record<string, BranchFilter>

export const BRANCH_MAX_LENGTH = 28

type Place = Pick<Branch, 'name' | 'city'> | null | undefined

/** "Olaya, Riyadh". */
export const getPickupAddress = (branch: Place) => listWords(branch?.name ?? '', branch?.city ?? '')

/** The same, cut to the given length; nothing without a branch. */
export function getBranchText(branch: Place, maximum = BRANCH_MAX_LENGTH) {
  if (!branch) return undefined
  const text = getPickupAddress(branch)
  return text.length > maximum ? `${text.slice(0, maximum - 3)}...` : text
}

/** Only then a list of branches offers its curbside filter. */
export const anyBranchHasCurbside = (branches: Pick<Branch, 'acceptingCurbsideOrders'>[]) =>
  branches.some(({ acceptingCurbsideOrders }) => acceptingCurbsideOrders)

/** Letters that differ only in their marks, as "أ" and "ا" do, or in size stand together. */
const getPlaceInAlphabet = (name: string) =>
  name
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u0653-\u0655]/g, '')
    .toLowerCase()

/** By hand: for each of thousands of comparisons phones would make the rules of the language anew. */
export function sortByName<Entry extends { name: string }>(entries: Entry[]) {
  const places = new Map(entries.map(entry => [entry, getPlaceInAlphabet(entry.name)]))
  const compare = (one = '', other = '') => (one < other ? -1 : Number(one > other))
  return [...entries].sort((one, other) => compare(places.get(one), places.get(other)))
}
