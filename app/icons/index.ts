// For screens that open later. What loads first imports the single modules.
export { CrustaceansIcon, EggIcon, FishIcon, GlutenIcon, MilkIcon, MustardIcon, SesameIcon, SoyIcon } from './allergens'
export {
  AnimatedChevronDown,
  ArrowIcon,
  BackIcon,
  CaretIcon,
  ChevronNarrow,
  ExpandAndCollapse,
  ExpandIcon,
  ExpandMapIcon,
  SliderArrowLeft,
  SliderArrowRight,
} from './arrows'
export { LeftLogoIcon } from './brand'
export { CarIcon, FrontCarIcon } from './cars'
export { PhoneIcon, PickupShareIcon, ShareIcon, WhatsAppIcon } from './contact'
export { LaneIcon, OrderTicketIcon, RedTickIcon, ZolkThruPickupIcon } from './driveThrough'
export {
  CashInHand,
  GroupIconLg,
  GroupOrderIcon,
  GroupOrderInvoiceIcon,
  GroupOrderOutlineIcon,
  GroupOrderPlusIcon,
  JoinCircleIcon,
  LinkCircleIcon,
  OrderCircleIcon,
  ReceiptGroupIcon,
  SubmitCircleIcon,
} from './groupOrders'
export { StepIcon } from './guideSteps'
export { CountryPickerIcon, DropdownIcon, LocationPinHeader, UserIcon } from './header'
export { LocationGps, MapIcon, SatelliteIcon } from './mapControls'
export { ComboIcon, HomeFavoriteIcon, HomeMenuIcon } from './menu'
export { NationalDayTheme } from './nationalDay'
export {
  AlertIcon,
  AnimatedInfoIcon,
  FailedIcon,
  InfoIcon,
  InformationIcon,
  MapInfoIcon,
  QuestionMarkIcon,
  WarningIcon,
} from './notices'
export { NutritionalIcon, SaltIcon, WalkIcon } from './nutrition'
export { BellIcon, ClockIcon, OrderAgainIcon, PaymentProcessingIcon } from './orders'
export { ApplePayIcon, CardIcon, SavedCards1, SavedCards2, SavedCards3, StcPayIcon, StcPayPaymentBG } from './payment'
export { EditCarIcon, EditIcon, EditPenCircleIcon, EditPenIcon } from './pens'
export {
  AddNewLocationIcon,
  CompassIcon,
  DeliverToIcon,
  DeliverToIconLight,
  DeliveryLocationIcon,
  GetLocationIcon,
  LocationHomeIcon,
  LocationPin,
  MicroPinIcon,
  RecentIcon,
  SearchIcon,
  SuitcaseIcon,
} from './places'
export { HelpIcon, PaymentIcon, ReceiptIcon, RegisterIcon } from './profile'
export { ScannerIcon } from './ScannerIcon'
export { CancelIcon, CloseButton, CloseIcon, MinusIcon, PlusIcon, SmallTickIcon, TickIcon } from './signs'
export {
  BagIcon,
  CompleteIcon,
  CurbsideDeliveryIcon,
  DeliveryCarIcon,
  FryerIcon,
  PickupCardIcon,
  SuperBulkIcon,
  TurnOnHazardIcon,
} from './trackingSteps'
export { VariationIcon } from './VariationIcon'
