import { useQuery } from '@tanstack/react-query'
import { askServer, failWith } from './askServer'
import { apiEndpoints } from './endpoints'
import { isRefusal } from './http'
import { QUERY_KEYS } from './queryClient'

const TRY_AGAIN_AFTER = 3000

/** A refusal stays one: there is no such branch. */
const isRefused = (failure: Error | null) => isRefusal(failure?.cause)

/** One branch as it is now, with its waiting time. Without a connection it is asked for again: nobody scans its code twice. */
export const useFetchBranchQuery = (branchId: number, enabled = false) =>
  useQuery({
    queryKey: [QUERY_KEYS.FETCH_BRANCH, branchId],
    queryFn: ({ signal }) =>
      askServer(apiEndpoints.getBranch(branchId), { signal }).catch(failWith('Error fetching branch')),
    enabled,
    refetchInterval: ({ state }) => state.status === 'error' && !isRefused(state.error) && TRY_AGAIN_AFTER,
  })

export const useIsBranchRefused = (branchId: number) => isRefused(useFetchBranchQuery(branchId).error)
