import { CompassIcon, LocationHomeIcon, SuitcaseIcon } from '../../../icons/places'
import { colors } from '../../../theme/colors'
import { getSavedLocationIcon } from './savedLocationIcon'

it.each([
  ['Home', 'savedLocation.home', LocationHomeIcon],
  ['Work', 'savedLocation.work', SuitcaseIcon],
  ['Other', 'savedLocation.other', CompassIcon],
  ['home', 'home', CompassIcon],
  ['المنزل', 'المنزل', CompassIcon],
])('a place saved as "%s"', (name, locationName, Icon) => {
  const place = getSavedLocationIcon(name, colors)
  expect(place.locationName).toBe(locationName)
  expect(place.locationIcon.type).toBe(Icon)
})
