/** Letters that differ only in size or in their marks are one, as "Å" and "a" or "أ" and "ا". */
export const foldLetters = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f\u0653-\u0655]/g, '')
    .toLowerCase()

/** As in a dictionary. By hand: for each of thousands of comparisons phones would make the rules of the language anew. */
export function sortByName<Entry>(entries: Entry[], getName: (entry: Entry) => string) {
  const names = new Map(entries.map(entry => [entry, foldLetters(getName(entry))]))
  const compare = (one = '', other = '') => (one < other ? -1 : Number(one > other))
  return [...entries].sort((one, other) => compare(names.get(one), names.get(other)))
}
