import { JoinCircleIcon, LinkCircleIcon, OrderCircleIcon, SubmitCircleIcon } from '../../icons/groupOrders'

/** The device keeps `YES` under this key once the customer wants to see no guide any more. */
export const HIDE_GO_GUIDE = 'HIDE_GO_GUIDE'
export const YES = 'YES'

/** How a group order goes, in this order. */
export const INSTRUCTIONS_STEPS = [
  {
    key: 1,
    title: 'homeScreen.groupOrderGuide.shareTitle',
    text: 'homeScreen.groupOrderGuide.shareText',
    icon: LinkCircleIcon,
  },
  {
    key: 2,
    title: 'homeScreen.groupOrderGuide.joinTitle',
    text: 'homeScreen.groupOrderGuide.joinText',
    icon: JoinCircleIcon,
  },
  {
    key: 3,
    title: 'homeScreen.groupOrderGuide.orderTitle',
    text: 'homeScreen.groupOrderGuide.orderText',
    icon: OrderCircleIcon,
  },
  {
    key: 4,
    title: 'homeScreen.groupOrderGuide.submitTitle',
    text: 'homeScreen.groupOrderGuide.submitText',
    icon: SubmitCircleIcon,
  },
] as const
