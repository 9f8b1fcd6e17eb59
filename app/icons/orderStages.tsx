import { Circle, G, Path } from 'react-native-svg'
import { Drawing, type DrawingProps } from './Drawing'
import { BAG, CARD_AND_CLOCK, CARD_AND_RETURN, HEART } from './motifs'

// White pictures for the coloured cards of the current orders. A motif of another size is moved and scaled by `at`.

const Stage = ({ at, children, ...props }: Pick<DrawingProps, 'box' | 'children'> & { at?: string }) => (
  <Drawing stroke="#fff" strokeWidth={2.5} {...props}>
    <G transform={at}>{children}</G>
  </Drawing>
)

const Payment = () => <Path d={CARD_AND_CLOCK} strokeWidth={1.6} />

/** A steaming pot on a ground of 46 x 46. */
const Pot = () => (
  <>
    <Path d="M7 27.5h32M10.5 27.5V37a6 6 0 0 0 6 6h13a6 6 0 0 0 6-6v-9.5M10.5 33H5.5M40.5 33h-5" />
    <Path d="M13 22.5a10 6.5 0 0 1 20 0z" fill="#fff" />
    <Path d="M16 3.5c-2 2.5 2 4.5 0 7M23 2c-2 2.5 2 4.5 0 7M30 3.5c-2 2.5 2 4.5 0 7" />
  </>
)

/** A heart that shines, on a ground of 56 x 45. */
const Thanks = () => (
  <>
    <G transform="translate(9.4 3.5) scale(1.55)">
      <Path d={HEART} fill="#fff" strokeWidth={1.6} />
    </G>
    <Path d="M6.5 13L2.5 11M49.5 13l4-2M7.5 25l-4 1.5M48.5 25l4 1.5" />
  </>
)

export const PendingIcon = () => (
  <Stage box={[46, 46]} at="scale(1.533)">
    <Payment />
  </Stage>
)

export const RestaurantPreparingIcon = () => (
  <Stage box={[46, 46]}>
    <Pot />
  </Stage>
)

/** A bag on its way, to the door or to the counter. */
export const OutForDeliveryIcon = () => (
  <Stage box={[51, 46]}>
    <G transform="translate(12 2.5) scale(1.7)">
      <Path d={BAG} strokeWidth={1.47} />
    </G>
    <Path d="M2 18h10M5 26h6M2 34h8" />
  </Stage>
)

export const ThankYouIcon = () => (
  <Stage box={[56, 45]}>
    <Thanks />
  </Stage>
)

const STAR = 'M12 2.5l2.9 6 6.6.9-4.8 4.6 1.2 6.5L12 17.4l-5.9 3.1 1.2-6.5L2.5 9.4l6.6-.9z'

/** What the order floater shows for each state of an order. */
export const FloaterIcons = {
  PaymentProcessing: () => (
    <Stage box={[50, 50]} at="scale(1.667)">
      <Payment />
    </Stage>
  ),
  Preparing: () => (
    <Stage box={[60, 57]} at="translate(2.5 1) scale(1.2)">
      <Pot />
    </Stage>
  ),
  Packing: () => (
    <Stage box={[42, 53]}>
      <Path d="M7 16h28l3 31.5a3 3 0 0 1-3 3.3H7a3 3 0 0 1-3-3.3zM13.5 22V10a7.5 7.5 0 0 1 15 0v12" />
      <Path d="M14 36l5 5 9.5-10" />
    </Stage>
  ),
  Delivering: () => (
    <Stage box={[55, 50]}>
      <Path d="M6.5 11h12a2.5 2.5 0 0 1 2.5 2.5v10H4v-10A2.5 2.5 0 0 1 6.5 11zM3.5 38.5c0-6 3.6-9.5 9-9.5h13.8v9.5h10c0-6.6 2-10.3 5.6-12.6M32 11h6.2l6.2 22" />
      <Circle cx={13} cy={40} r={5.5} />
      <Circle cx={45} cy={40} r={5.5} />
    </Stage>
  ),
  CurbsideDelivering: () => (
    <Stage box={[32, 47]}>
      <Circle cx={16} cy={8.5} r={5.8} />
      <Path d="M4 27.5a12 10 0 0 1 24 0M7 27.5h18l1.6 15.3a1.6 1.6 0 0 1-1.6 1.7H7a1.6 1.6 0 0 1-1.6-1.7zM12 32.5a4 4 0 0 0 8 0" />
    </Stage>
  ),
  Placed: () => (
    <Stage box={[50, 50]}>
      <Path d="M10 46.5V9a5 5 0 0 1 5-5h20a5 5 0 0 1 5 5v37.5l-5-3.5-5 3.5-5-3.5-5 3.5-5-3.5zM18 31h14M18 36.5h8M18.5 18.5l4.5 4.5 8.5-9.5" />
    </Stage>
  ),
  Rating: () => (
    <Drawing box={[79, 52]} fill="#fff" stroke="#fff" strokeWidth={1}>
      <G transform="translate(1 20) scale(1.05)">
        <Path d={STAR} />
      </G>
      <G transform="translate(22 2) scale(1.46)">
        <Path d={STAR} />
      </G>
      <G transform="translate(53 20) scale(1.05)">
        <Path d={STAR} />
      </G>
    </Drawing>
  ),
  ThankYou: ThankYouIcon,
  Refund: () => (
    <Stage box={[51, 38]} at="translate(5.5 -3.5) scale(1.4)">
      <Path d={CARD_AND_RETURN} strokeWidth={1.8} />
    </Stage>
  ),
  Failed: () => (
    <Stage box={[46, 45]}>
      <Circle cx={23} cy={22.5} r={19.5} />
      <Path d="M16 15.5l14 14M30 15.5l-14 14" />
    </Stage>
  ),
}
