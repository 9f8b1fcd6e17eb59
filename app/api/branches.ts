import { useQuery } from '@tanstack/react-query'
import { askServer, failWith } from './askServer'
import { apiEndpoints } from './endpoints'
import { QUERY_KEYS } from './queryClient'

/** One branch as it is now, with its waiting time. */
export const useFetchBranchQuery = (branchId: number, enabled = false) =>
  useQuery({
    queryKey: [QUERY_KEYS.FETCH_BRANCH, branchId],
    queryFn: ({ signal }) =>
      askServer(apiEndpoints.getBranch(branchId), { signal }).catch(failWith('Error fetching branch')),
    enabled,
  })
