import { memo } from 'react'
import { Touchable } from '../../../components/Touchable'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import type { BranchSummary } from '../../../types/branches'
import type { OrderFlow } from '../../../types/orders'
import { AddressCard } from './AddressCard'

type Props = { branch: BranchSummary; orderFlow: OrderFlow; onPress: (branch: BranchSummary) => void }

/** A branch to choose, in the carousel and in the list: one of hundreds, which needn't be drawn with each of the others. */
export const BranchRow = memo(function BranchRow({ branch, orderFlow, onPress }: Props) {
  return (
    <Touchable onPress={() => onPress(branch)} style={useBranchRowStyles().card}>
      <AddressCard branch={branch} orderFlow={orderFlow} isLastOrderedFrom={branch.isLastOrderedFrom} />
    </Touchable>
  )
})

const useBranchRowStyles = createPaletteStyles(palette => ({
  card: { flexGrow: 1, minHeight: 160, borderRadius: 10, boxShadow: `0 3px 6px ${palette.shadowBlack}` },
}))
