import type { JSXElementConstructor } from 'react'
import * as allergens from '../../icons/allergens'
import * as arrows from '../../icons/arrows'
import * as brand from '../../icons/brand'
import * as cars from '../../icons/cars'
import * as carShapes from '../../icons/carShapes'
import * as contact from '../../icons/contact'
import { CountryFlag } from '../../icons/CountryFlag'
import * as curbside from '../../icons/curbside'
import * as driveThrough from '../../icons/driveThrough'
import * as groupOrders from '../../icons/groupOrders'
import { StepIcon } from '../../icons/guideSteps'
import * as header from '../../icons/header'
import * as mapControls from '../../icons/mapControls'
import * as menu from '../../icons/menu'
import * as nationalDay from '../../icons/nationalDay'
import * as notices from '../../icons/notices'
import * as nutrition from '../../icons/nutrition'
import * as orders from '../../icons/orders'
import * as orderStages from '../../icons/orderStages'
import * as payment from '../../icons/payment'
import * as pens from '../../icons/pens'
import * as places from '../../icons/places'
import * as profile from '../../icons/profile'
import * as ratings from '../../icons/ratings'
import { ScannerIcon } from '../../icons/ScannerIcon'
import * as signs from '../../icons/signs'
import * as trackingSteps from '../../icons/trackingSteps'
import { colors } from '../../theme/colors'
import { ORDERED_COUNTRIES } from '../../utils/countries'

const { FloaterIcons, ...stages } = orderStages

type SampleProps = {
  color?: string
  fillColor?: string
  strokeColor?: string
  backgroundColor?: string
  letterColor?: string
  bgColor?: string
  chevronFill?: string
  ellipseFill?: string
  pathFill?: string
  pathStroke?: string
  label?: string
  // Never given, but all that some icons take.
  size?: number
  width?: number
  isActive?: boolean
  onPress?: () => void
  containerStyle?: undefined
}

/** What an icon becomes by its switches. */
const states = {
  'HomeFavoriteIcon fillHeart': () => <menu.HomeFavoriteIcon fillHeart />,
  'FavoriteIcon state': () => <menu.FavoriteIcon state />,
  'CaretIcon withCircle': () => <arrows.CaretIcon withCircle />,
  'ExpandAndCollapse isExpanded': () => <arrows.ExpandAndCollapse isExpanded color={colors.maroon} />,
  'GroupOrderIcon active': () => <groupOrders.GroupOrderIcon active />,
  'MapIcon isActive': () => <mapControls.MapIcon isActive />,
  'SatelliteIcon isActive': () => <mapControls.SatelliteIcon isActive />,
  'BagIcon isActive': () => <trackingSteps.BagIcon isActive />,
  'QuestionMarkIcon circle': () => <notices.QuestionMarkIcon circle size={16} fillColor={colors.maroon} />,
}

const flags = Object.fromEntries(
  ORDERED_COUNTRIES.map(({ countryCode }) => [countryCode, () => <CountryFlag countryCode={countryCode} />]),
)

/** All drawings, by the module that holds them. */
export const icons: Record<string, Record<string, JSXElementConstructor<SampleProps>>> = {
  brand,
  header,
  menu,
  arrows,
  signs,
  notices,
  pens,
  places,
  mapControls: { ...mapControls, ScannerIcon },
  allergens,
  nutrition,
  profile,
  cars,
  carShapes,
  contact,
  orders,
  orderStages: { ...stages, ...FloaterIcons },
  ratings,
  trackingSteps,
  groupOrders: { ...groupOrders, StepIcon },
  payment,
  curbside,
  driveThrough,
  nationalDay,
  flags,
  states,
}

const TAKE_COLOR = new Set([
  ...Object.keys(allergens),
  ...Object.keys(header),
  ...['CarIcon', 'ClockIcon', 'ComboIcon', 'EditIcon', 'EditPenCircleIcon', 'EditPenIcon', 'HomeFavoriteIcon'],
  ...['LeftLogoIcon', 'LocationHomeIcon', 'MapInfoIcon', 'ScannerIcon', 'TickIcon', 'TrashIcon'],
])

const TAKE_FILL_COLOR = new Set([
  ...['AnimatedInfoIcon', 'BackIcon', 'BellIcon', 'CloseButton', 'CompassIcon', 'FrontCarIcon', 'HomeMenuIcon'],
  ...['InfoIcon', 'MinusIcon', 'PlusIcon', 'QuestionMarkCircleIcon', 'QuestionMarkIcon'],
  ...['RecentIcon', 'ShareIcon', 'SuitcaseIcon'],
])

/** What to give an icon on a ground: `ink` is the colour of writing there. */
export function getSampleProps(name: string, ink: string, ground: string): SampleProps {
  const groupProps = { ellipseFill: ink, pathFill: ground, pathStroke: ground }
  const others: Record<string, SampleProps> = {
    AddNewLocationIcon: { label: 'New' },
    CaretIcon: { bgColor: ink },
    ChevronNarrow: { chevronFill: ink },
    ExpandAndCollapse: { color: '#ed3424' },
    GroupIconLg: groupProps,
    InformationIcon: { backgroundColor: ink, letterColor: ink },
    MicroPinIcon: { fillColor: ink, strokeColor: ground },
    PhoneIcon: { strokeColor: ink },
    ReceiptGroupIcon: { ...groupProps, chevronFill: ink },
  }
  return {
    ...(TAKE_COLOR.has(name) && { color: ink }),
    ...(TAKE_FILL_COLOR.has(name) && { fillColor: ink }),
    ...others[name],
  }
}
