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
