import { CompassIcon, LocationHomeIcon, SuitcaseIcon } from '../../../icons/places'
import type { Palette } from '../../../theme/colors'

/**
 * The drawing of a saved place, with the text key of a ready-made name or else the customer's own. What is stored is a
 * name in the language of its day: only the English ones are known again.
 */
export function getSavedLocationIcon(name: string, { white }: Palette) {
  if (name === 'Home')
    return { locationName: 'savedLocation.home', locationIcon: <LocationHomeIcon color={white} width={20} /> }
  if (name === 'Work')
    return { locationName: 'savedLocation.work', locationIcon: <SuitcaseIcon fillColor={white} size={20} /> }
  if (name === 'Other') return { locationName: 'savedLocation.other', locationIcon: <CompassIcon /> }
  return { locationName: name, locationIcon: <CompassIcon fillColor={white} size={20} /> }
}
