import { useMutation, useQuery } from '@tanstack/react-query'
import type { CountryCode } from '../types/countries'
import { STALE_TIME } from '../utils/staleTimes'
import { askServer } from './askServer'
import { apiEndpoints, getTimeInMilliSeconds } from './endpoints'
import { requireList } from './http'
import { QUERY_KEYS, readAnew } from './queryClient'
import { addCountryToUrl } from './urls'

// The cards that the customer has stored.

const listSavedCards = (country: CountryCode | undefined, signal: AbortSignal) => {
  const { url, ...endpoint } = apiEndpoints.listPaymentMethod
  return askServer({ ...endpoint, url: country ? addCountryToUrl(url, country) : url }, { signal }).then(requireList)
}

/** Each country has a list of its own, and so have all together. */
export const useFetchAllCardsQuery = ({ country }: { country?: CountryCode } = {}) =>
  useQuery({
    queryKey: [QUERY_KEYS.LIST_ALL_CARDS, country],
    queryFn: ({ signal }) => listSavedCards(country, signal),
    staleTime: getTimeInMilliSeconds(STALE_TIME.paymentMethods),
  })

export const useDeleteSavedCardMutation = () =>
  useMutation({
    mutationFn: (id: number) => askServer(apiEndpoints.deletePaymentMethod(id)),
    onSuccess: () => readAnew(QUERY_KEYS.LIST_ALL_CARDS),
  })
