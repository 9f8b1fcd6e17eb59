import { useMutation, useQuery } from '@tanstack/react-query'
import type { CountryCode } from '../types/countries'
import { STALE_TIME } from '../utils/staleTimes'
import { askServer } from './askServer'
import { apiEndpoints, getTimeInMilliSeconds } from './endpoints'
import { requireList } from './http'
import { QUERY_KEYS, readAnew } from './queryClient'
import { addCountryToUrl } from './urls'

// The cards that the customer has stored.

async function listSavedCards(country: CountryCode | undefined, signal: AbortSignal) {
  const { url, ...endpoint } = apiEndpoints.listPaymentMethod
  const asked = { ...endpoint, url: country ? addCountryToUrl(url, country) : url }
  const cards = await askServer(asked, { signal }).then(requireList)
  // Nobody could tell it from the others, and one such card must not close the payment.
  return cards.filter(({ cardNumber }) => cardNumber)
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
    // Only the answer may have been lost. The refusal is told without waiting for the list.
    onError: () => void readAnew(QUERY_KEYS.LIST_ALL_CARDS),
  })
