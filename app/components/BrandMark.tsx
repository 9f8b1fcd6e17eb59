import type { ReactElement } from 'react'
import { useSelector } from 'react-redux'
import { TarvenHatLogoIcon, TarvenLogoIcon } from '../icons/brand'
import { getCountry } from '../selectors/countries'
import type { CountryCode } from '../types/countries'
import { DEFAULT_COUNTRY } from '../utils/countries'

const whole = <TarvenLogoIcon size="55" />
const marks: Record<CountryCode, ReactElement> = { SA: whole, BH: whole, AE: <TarvenHatLogoIcon /> }

/** The chain's mark; in the Emirates it is the hat alone. */
export const BrandMark = () => marks[useSelector(getCountry) ?? DEFAULT_COUNTRY.countryCode]
