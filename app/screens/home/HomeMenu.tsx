import { useSelector } from 'react-redux'
import { getChosenCountry } from '../../selectors/countries'
import { isMenusPerBranchSupported } from '../../selectors/orderFlow'
import { DEFAULT_COUNTRY } from '../../utils/countries'
import { DynamicPaginatedScrollView } from './DynamicPaginatedScrollView'
import { BranchMenu } from './menu/BranchMenu'
import { GeneralMenu } from './menu/GeneralMenu'
import { useUpsellAndFavoritesDispatch } from './useUpsellAndFavoritesDispatch'

/** The menu of the chosen channel, with the carousel and the header above it. */
export function HomeMenu({ onOrderFlowPress }: { onOrderFlowPress: () => void }) {
  useUpsellAndFavoritesDispatch({ filter: (useSelector(getChosenCountry) ?? DEFAULT_COUNTRY).firstCategory })
  const Menu = useSelector(isMenusPerBranchSupported) ? BranchMenu : GeneralMenu
  return <DynamicPaginatedScrollView Menu={Menu} onOrderFlowPress={onOrderFlowPress} />
}
