import { useMemo, useState } from 'react'
import { useTranslateText } from '../../../contexts/locale'
import type { NewCard, PaymentCard } from '../../../types/checkout'
import { getPayWithCardFormSchema } from '../../../utils/formSchemas'

const emptyCard: NewCard = { cardholderName: '', cardNumber: '', expiresMonth: '', expiresYear: '', cvv: '' }

export function convertPaymentMethodToInput({ nameOnCard, cardNumber, expiryDate }: PaymentCard): NewCard {
  const [expiresMonth = '', expiresYear = ''] = expiryDate?.split('/') ?? []
  return { cardholderName: nameOnCard, cardNumber, expiresMonth, expiresYear, cvv: '' }
}

/**
 * What the customer types about a card. It lives here alone: in no store, and it goes when the screen goes. Of a stored
 * card only the security code is typed.
 */
export function useCardForm(savedCard?: PaymentCard) {
  const { locale } = useTranslateText()
  const isSaved = savedCard !== undefined
  const [values, setValues] = useState(savedCard ? convertPaymentMethodToInput(savedCard) : emptyCard)
  // Nothing is wrong with a form that has just opened.
  const [isChecked, setIsChecked] = useState(false)
  const schema = useMemo(() => getPayWithCardFormSchema(locale, isSaved), [locale, isSaved])
  const result = schema.safeParse(values)

  return {
    values,
    isSaved,
    /** The first rule that fails. */
    error: isChecked ? result.error?.issues[0]?.message : undefined,
    change: (fields: Partial<NewCard>) => {
      setIsChecked(true)
      setValues(current => ({ ...current, ...fields }))
    },
    /** Gives the card as the gateways take it, or shows what is wrong. */
    submit: () => {
      setIsChecked(true)
      return result.data
    },
  }
}

export type CardForm = ReturnType<typeof useCardForm>
