import { BAD_WORDS } from './badWords'

/** Whether the text holds a word that may not appear, also inside a longer one. */
export function filterBadWords(text: string) {
  const lowerCased = text.toLowerCase()
  return BAD_WORDS.some(word => lowerCased.includes(word.toLowerCase()))
}

const LONGEST_NAME = 30

/** Digits, unseen marks, and all signs but those of names. */
const NO_PART_OF_NAME = /[\d٠-٩۰-۹\u0000-\u0020!-&(-,/:-@[-`{-~\u007f-\u00bf\u2000-\u2018\u201a-\u2bff،؛؟٪]+/g

/** What a link says of somebody stands in the app's own sentence, and may be anything: only what can be a name is left. */
export function readName(text = '') {
  const words = text
    .replace(/\.(?=\S)/g, ' ')
    .replace(NO_PART_OF_NAME, ' ')
    .trim()
  const name = [...words].slice(0, LONGEST_NAME).join('').trim()
  return filterBadWords(name) ? '' : name
}

export const filterLinks = (text: string) => text.replace(/https?:\/\/\S+/g, '[Link]')

export function trimText(text: string | null | undefined, maximum: number) {
  if (!text) return ''
  // Half a picture sign would show as a question mark.
  return text.length > maximum ? `${text.slice(0, maximum).replace(/[\ud800-\udbff]$/, '')}...` : text
}
