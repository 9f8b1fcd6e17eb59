import { findCodeFlow } from './orderChannels'

/** What a scanned code says, like "tarven://store/12"; nothing for a code that isn't ours. */
export function readBranchCode(text: string) {
  const [, word, id] = /^tarven:\/\/([a-z]+)\/\s*(\d+)\s*$/i.exec(text) ?? []
  const flow = findCodeFlow(word?.toLowerCase())
  const branchId = Number(id)
  return flow && branchId > 0 ? { flow, branchId } : undefined
}
