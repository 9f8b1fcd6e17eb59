import { useState } from 'react'

/** One entry of a list. Another list begins with its first. */
export function useChoice<Entry>(list: Entry[]) {
  const [choice, setChoice] = useState({ list, entry: list[0] })
  if (choice.list !== list) setChoice({ list, entry: list[0] })
  const choose = (entry: Entry) => setChoice({ list, entry })
  return [choice.entry, choose] as const
}
