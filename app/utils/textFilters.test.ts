import { BAD_WORDS } from './badWords'
import { filterBadWords, filterLinks, readName, trimText } from './textFilters'

it.each(['Bastard', 'my BULLSHITorder', 'يا شرموطة'])('finds a bad word in "%s"', text => {
  expect(filterBadWords(text)).toBe(true)
})

it.each([
  '',
  'Akshita Harshit',
  'Nazir Cockburn, Scunthorpe',
  'Classic cocktail for the therapist',
  'خولة كسرى الزبيدي',
  'ميكانيكي بجانب الكلية، شارع ابن الكلبي',
])('leaves "%s" alone', text => {
  expect(filterBadWords(text)).toBe(false)
})

it('has no entry so short that it would hit at random', () => {
  expect(BAD_WORDS.filter(word => word.trim().length < 4)).toEqual([])
})

it.each([
  ['see https://a.example/x?y=1 now', 'see [Link] now'],
  ['http://a https://b', '[Link] [Link]'],
  ['https://a.example\nring twice', '[Link]\nring twice'],
  ['https://a.example\u00a0ring', '[Link]\u00a0ring'],
  ['HTTP://a.example www.a.example http://', 'HTTP://a.example www.a.example http://'],
])('masks the links of %j', (text, masked) => {
  expect(filterLinks(text)).toBe(masked)
})

it.each([
  ['x'.repeat(41), `${'x'.repeat(40)}...`],
  ['x'.repeat(40), 'x'.repeat(40)],
  [`${'x'.repeat(39)}🍔🍟`, `${'x'.repeat(39)}...`],
  ['', ''],
  [undefined, ''],
])('cuts %j', (text, cut) => {
  expect(trimText(text, 40)).toBe(cut)
})

it.each([
  ['Sara Ali', 'Sara Ali'],
  ['نورة بنت سالم', 'نورة بنت سالم'],
  ["Jean-Luc O’Neill d'Arc Jr.", "Jean-Luc O’Neill d'Arc Jr."],
  ['Sara\u202e\u2066  Ali\n\n', 'Sara Ali'],
  ['Your card was refused. Call 0501234567 or open https://pay.example', 'Your card was refused. Call or'],
  ['you. Win at pay.example!', 'you. Win at pay example'],
  ['100%', ''],
  ['Mister Bullshit', ''],
  [undefined, ''],
])('reads %j as a name', (text, name) => {
  expect(readName(text)).toBe(name)
})
