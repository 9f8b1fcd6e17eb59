import { setTextLocale } from '../i18n/translate'
import { getLocationKind, getShownLocationName } from './savedLocations'

afterEach(() => setTextLocale('en'))

test.each([
  ['Home', 'Home', 'المنزل', 'Home'],
  ['العمل', 'Work', 'العمل', 'Work'],
  ['Grandmother', 'Grandmother', 'Grandmother', undefined],
  ['', '', '', undefined],
])('the place saved as "%s" is "%s" in English, "%s" in Arabic', (name, english, arabic, kind) => {
  expect(getLocationKind(name)).toBe(kind)
  expect(getShownLocationName(name)).toBe(english)
  setTextLocale('ar')
  expect(getShownLocationName(name)).toBe(arabic)
})
