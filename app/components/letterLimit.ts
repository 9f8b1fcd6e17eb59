import { createContext } from 'react'

/** How many times larger the customer's setting may draw the texts within. For what has only so much room. */
export const LetterLimit = createContext<number | undefined>(undefined)
