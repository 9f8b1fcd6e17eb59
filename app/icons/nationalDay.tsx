import { G, Path } from 'react-native-svg'
import { Drawing } from './Drawing'

const DARK = '#2A6834'
const LIGHT = '#48843E'
const ORNAMENTS = [0, 1, 2, 3]

/** One tile of the strip of the national day. Its four ornaments run on from tile to tile. */
export const NationalDayTheme = () => (
  <Drawing box={[59, 14]} strokeLinecap="butt" strokeLinejoin="miter">
    {ORNAMENTS.map(index => (
      <G key={index} x={index * 14.75}>
        <Path d="M0 2.5L5 7 0 11.5zM14.75 2.5L9.75 7l5 4.5z" fill={DARK} />
        <Path
          d="M0 5.5L1.7 7 0 8.5zM.6 3.7l1.7 1.5H.6zM.6 10.3l1.7-1.5H.6zM2.4 5.9L3.6 7 2.4 8.1zM14.75 5.5L13.05 7l1.7 1.5zM14.15 3.7l-1.7 1.5h1.7zM14.15 10.3l-1.7-1.5h1.7zM12.35 5.9L11.15 7l1.2 1.1z"
          fill={LIGHT}
        />
        <Path d="M0 .9L6.7 7 0 13.1M14.75.9L8.05 7l6.7 6.1" stroke={LIGHT} strokeWidth={0.7} />
        <Path
          d="M3 .8h8.75M4.6 2.3h5.55M6.2 3.8h2.35M3 13.2h8.75M4.6 11.7h5.55M6.2 10.2h2.35"
          stroke={LIGHT}
          strokeWidth={0.8}
        />
      </G>
    ))}
  </Drawing>
)
