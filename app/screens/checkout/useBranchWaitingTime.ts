import { useContext } from 'react'
import { useFetchBranchQuery } from '../../api/branches'
import { InternetContext } from '../../contexts/internet'

/** The minutes that a branch needs now; nothing until it has told them. */
export function useBranchWaitingTime(branchId: number | undefined, isEnabled: boolean) {
  const { isConnected } = useContext(InternetContext)
  const { data } = useFetchBranchQuery(branchId ?? 0, isEnabled && isConnected && branchId !== undefined)
  return data?.estimatedWaitingTime
}
