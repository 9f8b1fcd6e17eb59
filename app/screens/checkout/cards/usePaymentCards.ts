import { useState } from 'react'
import { useSelector } from 'react-redux'
import { useFetchAllCardsQuery } from '../../../api/cards'
import { getCountry } from '../../../selectors/countries'
import type { PaymentCard } from '../../../types/checkout'

const none: PaymentCard[] = []

/** The stored cards to choose from, and the choice. */
export function usePaymentCards() {
  const country = useSelector(getCountry)
  const { data: allCards = none } = useFetchAllCardsQuery()
  const { data: cards = none } = useFetchAllCardsQuery({ country })
  // The wallet takes the choice away; until something is pressed the first card is it.
  const [choice, setChoice] = useState<number | 'wallet'>()
  const chosen = cards.find(({ id }) => id === choice)
  // Nobody may pay with a card that the screen doesn't show.
  const first = allCards.find(({ id }) => cards.some(card => card.id === id))
  return {
    cards,
    hasCards: allCards.length > 0,
    selectedCard: choice === 'wallet' ? undefined : (chosen ?? first),
    selectCard: ({ id }: PaymentCard) => setChoice(id),
    chooseWallet: () => setChoice('wallet'),
  }
}
