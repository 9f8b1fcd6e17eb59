import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { OptionButton } from '../../../components/OptionButton'
import { useTranslateText } from '../../../contexts/locale'
import type { TextKey } from '../../../i18n/translate'
import { getSelectedBranchFilter } from '../../../selectors/branches'
import { isCurbsideV2 } from '../../../selectors/configuration'
import { setBranchFilter } from '../../../state/branches'
import type { BranchFilter, BranchSummary } from '../../../types/branches'
import { anyBranchHasCurbside, BRANCH_FILTERS } from '../../../utils/branches'

const { allBranches, curbside, openNow } = BRANCH_FILTERS

/** Narrow every list of branches at once. */
export function BranchFilters({ branches }: { branches: BranchSummary[] }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const selected = useSelector(getSelectedBranchFilter)
  const isNewCurbside = useSelector(isCurbsideV2)
  const render = (filter: BranchFilter, label: TextKey) => (
    <OptionButton
      label={t(label)}
      isRaised
      isSelected={selected === filter}
      onPress={() => dispatch(setBranchFilter(filter))}
    />
  )
  return (
    <View role="radiogroup" aria-label={t('labels.restaurants')} style={styles.row}>
      {isNewCurbside ? (
        <>
          {render(allBranches, 'locationScreen.branches.all')}
          {anyBranchHasCurbside(branches) && render(curbside, 'locationScreen.branches.curbside')}
        </>
      ) : (
        <>
          {render(openNow, 'locationScreen.openNow')}
          {render(allBranches, 'locationScreen.allBranches')}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // As wide as the buttons alone, it would wrap on some phones by a rounding error. A map may lie below.
  row: { flexDirection: 'row', flexWrap: 'wrap', flexGrow: 1, flexShrink: 1, gap: 10, pointerEvents: 'box-none' },
})
