import { Circle, G, Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type DrawingProps } from './Drawing'
import { GuideStep, StepIcon } from './guideSteps'
import { BAG, CAR, FORK_AND_KNIFE } from './motifs'

export const UtensilsCircleIcon = () => (
  <GuideStep>
    <Path d={FORK_AND_KNIFE} />
  </GuideStep>
)

export const CarCircleIcon = () => (
  <GuideStep>
    <Path d={CAR} />
  </GuideStep>
)

/** The bag comes to the car. */
export const CurbsideCircleIcon = () => (
  <GuideStep>
    <Path d={BAG} />
  </GuideStep>
)

/** Leads from one step of the guide to the next. */
export const RectangleIcon = StepIcon

/** A parked car. */
export function ParkCarIcon() {
  const { maroon } = useColors()
  return (
    <Drawing box={[40, 28]} stroke={maroon}>
      <G y={5}>
        <Path d={CAR} />
      </G>
      <Path d="M33 27V14M28.5 1.5h9A1.5 1.5 0 0 1 39 3v9a1.5 1.5 0 0 1-1.5 1.5h-9A1.5 1.5 0 0 1 27 12V3a1.5 1.5 0 0 1 1.5-1.5zM31.5 10.5v-6h1.7a1.7 1.7 0 0 1 0 3.5h-1.7" />
    </Drawing>
  )
}

type StageProps = Pick<DrawingProps, 'size' | 'testID'>

const DIMMED = 0.4

/** The order is being prepared while the customer waits in the car. */
export const CarClockIcon = (props: StageProps) => (
  <Drawing stroke="#fff" strokeWidth={1.6} {...props}>
    <G y={4}>
      <Path d={CAR} />
    </G>
    <Circle cx={19} cy={5} r={4} />
    <Path d="M19 3v2l1.3.8" />
  </Drawing>
)

/** The order is handed over at the car. */
export const CurbsideIcon = ({ opacity = false, ...props }: StageProps & { opacity?: boolean }) => (
  <Drawing stroke="#fff" strokeWidth={1.6} opacity={opacity ? DIMMED : 1} {...props}>
    <G y={4}>
      <Path d={CAR} />
    </G>
    <Path d="M16.6 3.4h5l.7 5.6h-6.4zM17.8 4.8V2.6a1.3 1.3 0 0 1 2.6 0v2.2" strokeWidth={1.3} />
  </Drawing>
)

export const BagIconIcon = ({ opacity = false, ...props }: StageProps & { opacity?: boolean }) => (
  <Drawing stroke="#fff" strokeWidth={1.6} opacity={opacity ? DIMMED : 1} {...props}>
    <Path d={BAG} />
  </Drawing>
)
