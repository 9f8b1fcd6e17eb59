import { Circle, Path } from 'react-native-svg'
import { Drawing } from './Drawing'

/** A headset. */
export const HelpIcon = () => (
  <Drawing box={[36, 36]} stroke="#fff" strokeWidth={2.2}>
    <Path d="M6.5 21v-3.5a11.5 11.5 0 0 1 23 0V21M29.5 26v.5a5 5 0 0 1-5 5H20" />
    <Path d="M6.5 18.5H9a2 2 0 0 1 2 2v5a2 2 0 0 1-2 2h-.5a3.5 3.5 0 0 1-3.5-3.5v-4a1.5 1.5 0 0 1 1.5-1.5zM29.5 18.5H27a2 2 0 0 0-2 2v5a2 2 0 0 0 2 2h.5a3.5 3.5 0 0 0 3.5-3.5v-4a1.5 1.5 0 0 0-1.5-1.5z" />
  </Drawing>
)

export const PaymentIcon = () => (
  <Drawing box={[36, 36]} stroke="#fff" strokeWidth={2.2}>
    <Path d="M7.5 7.5h21a3.5 3.5 0 0 1 3.5 3.5v14a3.5 3.5 0 0 1-3.5 3.5h-21A3.5 3.5 0 0 1 4 25V11a3.5 3.5 0 0 1 3.5-3.5zM4 14.5h28M9.5 22.5H15" />
  </Drawing>
)

export const ReceiptIcon = () => (
  <Drawing box={[36, 36]} stroke="#fff" strokeWidth={2.2}>
    <Path d="M7.5 32V7.5A3.5 3.5 0 0 1 11 4h14a3.5 3.5 0 0 1 3.5 3.5V32L25 29.5 21.5 32 18 29.5 14.5 32 11 29.5zM13 11.5h10M13 17h10M13 22.5h5" />
  </Drawing>
)

/** A new customer. */
export const RegisterIcon = () => (
  <Drawing box={[36, 36]} stroke="#fff" strokeWidth={2.2}>
    <Circle cx={15.5} cy={10.5} r={5.5} />
    <Path d="M4.5 31a11 11 0 0 1 17.5-8.8M27.5 21v10M22.5 26h10" />
  </Drawing>
)
