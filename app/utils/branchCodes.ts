// A code at a restaurant is one of these, followed by the branch's id.
export const IN_STORE_ORDER_PATH = 'tarven://store/'
export const CURBSIDE_PATH = 'tarven://curbside/'

export type BranchCode = { flow: 'in_store_order' | 'curbside'; branchId: number }

/** What a scanned code says; nothing for a code that isn't ours. */
export function readBranchCode(text: string): BranchCode | undefined {
  const code = text.toLowerCase()
  const path = [IN_STORE_ORDER_PATH, CURBSIDE_PATH].find(prefix => code.startsWith(prefix))
  const id = path ? code.slice(path.length).trim() : ''
  const branchId = /^\d+$/.test(id) ? Number(id) : 0
  return branchId ? { flow: path === CURBSIDE_PATH ? 'curbside' : 'in_store_order', branchId } : undefined
}
