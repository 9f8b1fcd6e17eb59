import { getBranchText, getPickupAddress, sortByName } from './branches'

it('an Arabic address has an Arabic comma', () =>
  expect(getPickupAddress({ name: 'العليا', city: 'الرياض' })).toBe('العليا، الرياض'))

it('cuts the name of a branch only where it is too long', () => {
  const branch = { name: 'King Fahd Road North', city: 'Riyadh' }
  expect(getBranchText(branch)).toBe('King Fahd Road North, Riyadh')
  expect(getBranchText({ ...branch, city: 'Riyadh1' })).toBe('King Fahd Road North, Riy...')
  expect(getBranchText(undefined)).toBeUndefined()
  expect(getPickupAddress(undefined)).toBe(', ')
})

test.each([
  [['Olaya', 'al Balad', 'Étoile', 'Balad', 'Faisaliah']],
  [['العليا', 'أبها', 'البلد', 'الملز', 'إشبيليا', 'الورود', 'جدة']],
])('the names of branches stand as in a dictionary: %s', names => {
  const inOrder = [...names].sort((one, other) => one.localeCompare(other))
  expect(sortByName(names.map(name => ({ name }))).map(({ name }) => name)).toEqual(inOrder)
})
