/** "Olaya, Riyadh". A list of Arabic words has the Arabic comma. */
export const listWords = (...words: string[]) =>
  words.join(words.some(word => /[\u0621-\u064a]/.test(word)) ? '، ' : ', ')
