import type { ReactElement } from 'react'
import { CompassIcon, LocationHomeIcon, SuitcaseIcon } from '../../../icons/places'
import type { Palette } from '../../../theme/colors'
import { locationKinds, LocationNameDefault, type LocationKind } from '../../../utils/savedLocations'

const icons: Record<LocationKind, (color: string) => ReactElement> = {
  Home: color => <LocationHomeIcon color={color} width={20} />,
  Work: color => <SuitcaseIcon fillColor={color} size={20} />,
  Other: () => <CompassIcon />,
}

/**
 * The drawing of a saved place, with the text key of a ready-made name or else the customer's own. What is stored is a
 * name in the language of its day: only the English ones are known again.
 */
export function getSavedLocationIcon(name: string, { white }: Palette) {
  const kind = locationKinds.find(known => known === name)
  if (kind) return { locationName: `savedLocation.${LocationNameDefault[kind]}`, locationIcon: icons[kind](white) }
  return { locationName: name, locationIcon: <CompassIcon fillColor={white} size={20} /> }
}
