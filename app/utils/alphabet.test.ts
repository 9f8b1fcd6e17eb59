import { sortByName } from './alphabet'

it.each([
  [['Olaya', 'al Balad', 'Étoile', 'Balad', 'Faisaliah']],
  [['العليا', 'أبها', 'البلد', 'الملز', 'إشبيليا', 'الورود', 'جدة']],
])('names stand as in a dictionary: %s', names => {
  const inOrder = [...names].sort((one, other) => one.localeCompare(other))
  expect(sortByName(names, name => name)).toEqual(inOrder)
})
