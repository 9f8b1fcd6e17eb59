import { useContext } from 'react'
import { useFetchBranchQuery } from '../api/branches'
import { InternetContext } from '../contexts/internet'

/** The branch of a link or a scanned code as it is now: one that was open an hour ago may be closed. */
export function useBranchInformation(branchId: number | string | undefined, enabled: boolean) {
  const { isConnected } = useContext(InternetContext)
  const isAsked = enabled && isConnected
  const { data, isSuccess, isFetching } = useFetchBranchQuery(Number(branchId), isAsked)
  return isAsked && isSuccess && !isFetching ? data : undefined
}
