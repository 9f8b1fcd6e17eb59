import type { ColorValue } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { baseColors, colors } from '../theme/colors'
import { Drawing, type DrawingProps } from './Drawing'

type Shape = {
  body: string
  windows: string
  /** The middles of both wheels. */
  wheels?: [number, number]
  /** Doors, rails and other lines. */
  lines?: string
}

type CarProps = Pick<DrawingProps, 'width' | 'height'> & { color?: ColorValue }

/** A car of the customer's from the side, in its own paint. */
const drawCar = ({ body, windows, wheels = [15, 48], lines }: Shape) =>
  function Car({ color = colors.tarvenIconRed, ...size }: CarProps) {
    return (
      <Drawing box={[64, 32]} stroke={baseColors.maroon} {...size}>
        <Path d={body} fill={color} />
        <Path d={windows} fill={baseColors.white} strokeWidth={1.5} />
        {lines && <Path d={lines} />}
        {wheels.map(x => (
          <Circle key={x} cx={x} cy={24.5} r={4.5} fill={baseColors.white} />
        ))}
      </Drawing>
    )
  }

export const MicroIcon = drawCar({
  body: 'M13 24V16a3.5 3.5 0 0 1 2-3.2L18.5 6.8A4.5 4.5 0 0 1 22.4 4.5H36.5a6.5 6.5 0 0 1 5.3 2.7L46 13l3 1a3.5 3.5 0 0 1 2.5 3.3V22a2 2 0 0 1-2 2z',
  windows: 'M22.5 8.5H30v5H19.6zM33 8.5h3.5a3 3 0 0 1 2.4 1.2l2.8 3.8H33z',
  wheels: [22, 43],
})

export const SedanIcon = drawCar({
  body: 'M4 24v-5a4 4 0 0 1 3.2-3.9l7-1.4 6.3-5.4A6 6 0 0 1 24.4 6.8H37a7 7 0 0 1 4.7 1.8L47.5 14l8 1.5a5 5 0 0 1 4 4.9V22a2 2 0 0 1-2 2z',
  windows: 'M24.5 10.3H31V14H20.2zM34 10.3h3a4 4 0 0 1 2.7 1L42.7 14H34z',
})

/** An open car. */
export const LuxuryIcon = drawCar({
  body: 'M4 24v-5.5a4 4 0 0 1 3.4-4L20 13.3h19l16.5 2.2a5 5 0 0 1 4 4.9V22a2 2 0 0 1-2 2z',
  windows: 'M21.5 13.3V10a2 2 0 0 1 4 0v3.3z',
  lines: 'M39 13.3L33 6.5',
})

export const SuvIcon = drawCar({
  body: 'M6 24V14.5a3 3 0 0 1 1.7-2.7L10 6.2A3.5 3.5 0 0 1 13.3 4H36a6 6 0 0 1 4.7 2.3L46 13l9.5 1.8a4.5 4.5 0 0 1 3.7 4.4V22a2 2 0 0 1-2 2z',
  windows: 'M14 8h7.5v5h-9.3zM24.5 8H32v5h-7.5zM35 8h1a3 3 0 0 1 2.3 1.1l3 3.9H35z',
  wheels: [17, 48],
})

export const CrossoverIcon = drawCar({
  body: 'M6 24v-7.5a4 4 0 0 1 2.4-3.7L14.3 7A6 6 0 0 1 18.3 5.5H34a8 8 0 0 1 5.4 2.1l6.1 5.7 9.7 1.7a4.5 4.5 0 0 1 3.8 4.4V22a2 2 0 0 1-2 2z',
  windows: 'M19 9.3h8v4.2H14.7zM30 9.3h4a4 4 0 0 1 2.7 1l3.3 3.2H30z',
  wheels: [17, 48],
})

export const HatchesIcon = drawCar({
  body: 'M9 24v-8.5a4 4 0 0 1 1.3-3L15.5 7A5 5 0 0 1 19.2 5.5H33a8 8 0 0 1 5.6 2.3L44.5 14l7 1.5a5 5 0 0 1 4 4.9V22a2 2 0 0 1-2 2z',
  windows: 'M19.5 9.3H27V14H15.3zM30 9.3h3a4 4 0 0 1 2.8 1.2L39.2 14H30z',
  wheels: [18, 45],
})

/** A car with an open bed. */
export const PickupIcon = drawCar({
  body: 'M4 24v-9.5h21V8.5A3 3 0 0 1 28 5.5h9.5a6 6 0 0 1 4.8 2.4L47 14l8.5 1.5a4 4 0 0 1 3.3 4V22a2 2 0 0 1-2 2z',
  windows: 'M28.8 9.3H34V14h-5.2zM37 9.3h1a2.5 2.5 0 0 1 2 1L42.7 14H37z',
})

export const SportsCarIcon = drawCar({
  body: 'M4 24v-4a4 4 0 0 1 3-3.9l9-2.2 6.5-3.5A11 11 0 0 1 27.7 9h6a13 13 0 0 1 7.3 2.3l4.8 3.4 9.7 2a5 5 0 0 1 4 4.9v.4a2 2 0 0 1-2 2z',
  windows: 'M28 12.3h5.7a9 9 0 0 1 4.8 1.4l1.5 1H23.5z',
  lines: 'M3.5 11.5h6.5M7 11.5v4.5',
})

export const VanIcon = drawCar({
  body: 'M4 24V7a3.5 3.5 0 0 1 3.5-3.5H41a6 6 0 0 1 5 2.7l5.5 8.3 5.5 1.5a3.5 3.5 0 0 1 2.5 3.4V22a2 2 0 0 1-2 2z',
  windows: 'M37.5 7.5h3.2a3 3 0 0 1 2.5 1.4l3.6 5.6h-9.3z',
  lines: 'M32.5 3.5V24',
})

export const CoupeIcon = drawCar({
  body: 'M4 24v-5a4 4 0 0 1 3-3.9L16 13l5.5-4A9 9 0 0 1 26.8 7.3H35a10 10 0 0 1 6.7 2.6l5 4.5 8.8 1.6a5 5 0 0 1 4 4.9V22a2 2 0 0 1-2 2z',
  windows: 'M27 10.8h8a6.5 6.5 0 0 1 4.4 1.7l2 1.9H21.8l2.6-2.6a4 4 0 0 1 2.6-1z',
  lines: 'M32 17.8h2.5',
})

export const MiniVanIcon = drawCar({
  body: 'M5 24V11a6 6 0 0 1 6-6h25a10 10 0 0 1 7 2.9l6 6 6.5 1.7a4.5 4.5 0 0 1 3.5 4.4V22a2 2 0 0 1-2 2z',
  windows: 'M11 9h7v5H9v-3a2 2 0 0 1 2-2zM21 9h8v5h-8zM32 9h3.5a6 6 0 0 1 4.2 1.8L42.9 14H32z',
})

/** A small lorry with a flat bed. */
export const MiniTruckIcon = drawCar({
  body: 'M3 24v-7h35V6.5a3 3 0 0 1 3-3h9.3a4 4 0 0 1 3.9 3.2L56.2 15.5a10 10 0 0 1 .3 2.5v4a2 2 0 0 1-2 2z',
  windows: 'M42 7.5h7.5a1.5 1.5 0 0 1 1.5 1.2l1.2 5.8H42z',
  lines: 'M4 17v-5h30v5M14 12v5M24 12v5',
  wheels: [13, 46],
})
