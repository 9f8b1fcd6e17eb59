import { G, Path } from 'react-native-svg'
import { Drawing } from './Drawing'

const THUMB =
  'M7.5 11l4-8a2.8 2.8 0 0 1 2.8 2.8V9.5h4.9a2 2 0 0 1 2 2.3l-1.2 7.7a2 2 0 0 1-2 1.7H7.5zM7.5 21.2H5a2 2 0 0 1-2-2V13a2 2 0 0 1 2-2h2.5z'

export const PositiveRatingIcon = () => (
  <Drawing size={48} stroke="#fff">
    <Path d={THUMB} />
  </Drawing>
)

export const NegativeRatingIcon = () => (
  <Drawing size={48} stroke="#fff">
    <G transform="rotate(180 12 12)">
      <Path d={THUMB} />
    </G>
  </Drawing>
)

/** Both thumbs: an order waits to be rated. */
export const RatingsDoubleIcon = () => (
  <Drawing box={[56, 30]} stroke="#fff">
    <G transform="translate(1 0)">
      <Path d={THUMB} />
    </G>
    <G transform="translate(31 6) rotate(180 12 12)">
      <Path d={THUMB} />
    </G>
  </Drawing>
)
