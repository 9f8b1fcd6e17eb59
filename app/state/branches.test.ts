import { makeOrder } from '../testing/orders'
import { branchState, doAddBranches, doAddZolkThruBranches, doFetchBranches, setBranchFilter } from './branches'

const { branch } = makeOrder()

test('an answer ends the loading and leaves the other list alone', () => {
  const held = [doAddZolkThruBranches([branch]), setBranchFilter('open_now'), doFetchBranches({ branchType: 'pickup' })]
  const loading = held.reduce(branchState, undefined)
  expect(loading?.branchLoading).toBe(true)
  expect(branchState(loading, doAddBranches([]))).toEqual({
    branches: [],
    zolkThruBranches: [branch],
    branchLoading: false,
    hasBranchFailure: false,
    selectedBranchFilter: 'open_now',
  })
})
