import { useSelector } from 'react-redux'
import { TarvenHatLogoIcon, TarvenLogoIcon } from '../icons/brand'
import { getCountry } from '../selectors/countries'

/** The chain's mark; in the Emirates it is the hat alone. */
export const BrandMark = () => (useSelector(getCountry) === 'AE' ? <TarvenHatLogoIcon /> : <TarvenLogoIcon size="55" />)
