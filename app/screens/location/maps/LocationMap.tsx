import { withMobileService } from '../../../components/maps/withMobileService'
import { GMSLocationMap } from './GMSLocationMap'
import { HMSLocationMap } from './HMSLocationMap'

/** The branches near the customer, the saved places, or the ground below the pin of a new one. */
export const LocationMap = withMobileService(GMSLocationMap, HMSLocationMap)
LocationMap.displayName = 'LocationMap'
