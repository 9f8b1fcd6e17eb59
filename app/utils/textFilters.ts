import { BAD_WORDS } from './badWords'

/** Whether the text holds a word that may not appear, also inside a longer one. */
export function filterBadWords(text: string) {
  const lowerCased = text.toLowerCase()
  return BAD_WORDS.some(word => lowerCased.includes(word.toLowerCase()))
}

export const filterLinks = (text: string) => text.replace(/https?:\/\/\S+/g, '[Link]')

export function trimText(text: string | null | undefined, maximum: number) {
  if (!text) return ''
  // Half a picture sign would show as a question mark.
  return text.length > maximum ? `${text.slice(0, maximum).replace(/[\ud800-\udbff]$/, '')}...` : text
}
