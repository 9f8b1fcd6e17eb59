import { queryOptions, useMutation, useQuery } from '@tanstack/react-query'
import type { CardInput, PaymentCard } from '../types/checkout'
import type { CountryCode } from '../types/countries'
import { STALE_TIME } from '../utils/staleTimes'
import { askServer } from './askServer'
import { apiEndpoints, getTimeInMilliSeconds } from './endpoints'
import { requireList } from './http'
import { dropEntry, QUERY_KEYS, queryClient, readAnew } from './queryClient'
import { unlessDone } from './unlessDone'
import { addCountryToUrl } from './urls'

// The cards that the customer has stored.

async function listSavedCards(country?: CountryCode, signal?: AbortSignal) {
  const { url, ...endpoint } = apiEndpoints.listPaymentMethod
  const asked = { ...endpoint, url: country ? addCountryToUrl(url, country) : url }
  const cards = await askServer(asked, { signal }).then(requireList)
  // Nobody could tell it from the others, and one such card must not close the payment.
  return cards.filter(({ cardNumber }) => cardNumber)
}

/** Each country has a list of its own, and so have all together. */
export const savedCards = (country?: CountryCode) =>
  queryOptions({
    queryKey: [QUERY_KEYS.LIST_ALL_CARDS, country],
    queryFn: ({ signal }) => listSavedCards(country, signal),
    staleTime: getTimeInMilliSeconds(STALE_TIME.paymentMethods),
  })

export const useFetchAllCardsQuery = ({ country }: { country?: CountryCode } = {}) => useQuery(savedCards(country))

/** The stored one of a card that is typed in, as far as the lists on this phone tell. A renewed card is another. */
export function findSavedCard({ cardNumber, ...card }: CardInput) {
  if (!('expiresMonth' in card)) return undefined
  const digits = cardNumber.replace(/\s/g, '')
  const lists = queryClient.getQueriesData<PaymentCard[]>({ queryKey: [QUERY_KEYS.LIST_ALL_CARDS] })
  return lists
    .flatMap(([, cards = []]) => cards)
    .find(
      saved =>
        saved.cardNumber.slice(0, 6) === digits.slice(0, 6) &&
        saved.cardNumber.slice(-4) === digits.slice(-4) &&
        (!saved.expiryDate || saved.expiryDate === `${card.expiresMonth}/${card.expiresYear}`),
    )
}

export const useDeleteSavedCardMutation = () =>
  useMutation({
    mutationFn: (id: number) =>
      askServer(apiEndpoints.deletePaymentMethod(id)).catch(
        unlessDone(listSavedCards, cards => cards.every(card => card.id !== id)),
      ),
    onSuccess: (_answer, id) => dropEntry(QUERY_KEYS.LIST_ALL_CARDS, id),
    onSettled: () => readAnew(QUERY_KEYS.LIST_ALL_CARDS),
  })
