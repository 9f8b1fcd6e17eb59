/** The lengths of the groups of digits; the rest makes the last one. */
function getGroupLengths(number: string, countryCode: string) {
  if (countryCode === 'SA') return [2, 3]
  if (countryCode === 'BH') return [4]
  if (countryCode === 'AE') return number.startsWith('5') ? [2, 3] : [1, 3]
}

/** Groups a number for the eye, also while it is typed: "512345678" of Saudi Arabia reads "51-234-5678". */
export function formatTelephoneNumber(number: string, { countryCode }: { countryCode: string }) {
  const lengths = getGroupLengths(number, countryCode)
  if (!lengths) return ''
  let start = 0
  const groups = lengths.map(length => number.slice(start, (start += length)))
  return [...groups, number.slice(start)].filter(Boolean).join('-')
}
