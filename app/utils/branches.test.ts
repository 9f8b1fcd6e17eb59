import { getBranchText, getPickupAddress } from './branches'

it('an Arabic address has an Arabic comma', () =>
  expect(getPickupAddress({ name: 'العليا', city: 'الرياض' })).toBe('العليا، الرياض'))

it('cuts the name of a branch only where it is too long', () => {
  const branch = { name: 'King Fahd Road North', city: 'Riyadh' }
  expect(getBranchText(branch)).toBe('King Fahd Road North, Riyadh')
  expect(getBranchText({ ...branch, city: 'Riyadh1' })).toBe('King Fahd Road North, Riy...')
  expect(getBranchText(undefined)).toBeUndefined()
  expect(getPickupAddress(undefined)).toBe(', ')
})
