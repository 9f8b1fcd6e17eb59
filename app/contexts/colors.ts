import { useContext } from 'react'
import { getColor } from '../theme/colors'
import { LocaleContext } from './locale'

/** The palette of the day: the national day has its own. */
export const useColors = () => getColor(useContext(LocaleContext).isTodayNationalDay)
