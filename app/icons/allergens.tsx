import type { ColorValue } from 'react-native'
import { Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type DrawingProps, type Size } from './Drawing'

type AllergenProps = { color?: ColorValue; size?: Size }

function Allergen({ color, ...props }: AllergenProps & Pick<DrawingProps, 'children'>) {
  const { maroon } = useColors()
  return <Drawing stroke={color ?? maroon} strokeWidth={1.75} {...props} />
}

/** A bottle. */
export const MilkIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M9 2.5h6M9.7 2.5v3.7L7 10v9.5a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V10l-2.7-3.8V2.5M7 14c1.7-1.3 3.3-1.3 5 0s3.3 1.3 5 0" />
  </Allergen>
)

/** An ear of wheat. */
export const GlutenIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M12 22V7.5M12 7.5c-1.9-1.5-1.9-4 0-5.5 1.9 1.5 1.9 4 0 5.5zM12 13c-3 .2-5.1-1.5-5.3-4.5C9.7 8.3 11.8 10 12 13zM12 13c3 .2 5.1-1.5 5.3-4.5C14.3 8.3 12.2 10 12 13zM12 18.5c-3 .2-5.1-1.5-5.3-4.5 3-.2 5.1 1.5 5.3 4.5zM12 18.5c3 .2 5.1-1.5 5.3-4.5-3-.2-5.1 1.5-5.3 4.5z" />
  </Allergen>
)

const SEED = 'M0-3.1c1.5 1.5 2.1 2.6 2.1 3.7a2.1 2.1 0 0 1-4.2 0c0-1.1.6-2.2 2.1-3.7z'

/** Scattered seeds. */
export const SesameIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path transform="translate(6.5 6) rotate(-30)" d={SEED} />
    <Path transform="translate(16.5 5.5) rotate(35)" d={SEED} />
    <Path transform="translate(11.5 12)" d={SEED} />
    <Path transform="translate(5.5 17.5) rotate(40)" d={SEED} />
    <Path transform="translate(18.5 14) rotate(-25)" d={SEED} />
    <Path transform="translate(14 19) rotate(70)" d={SEED} />
  </Allergen>
)

/** A squeeze bottle with its letter. */
export const MustardIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M12 2v3.2M10.3 8.2l.7-3h2l.7 3M8.3 8.2h7.4M8.8 8.2c-1.6 1.2-2.3 2.6-2.3 4.4v7a1.9 1.9 0 0 0 1.9 1.9h7.2a1.9 1.9 0 0 0 1.9-1.9v-7c0-1.8-.7-3.2-2.3-4.4M9.8 17.8v-4l2.2 2.4 2.2-2.4v4" />
  </Allergen>
)

export const EggIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M12 2.5c3.9 0 7.5 6.2 7.5 11.2A7.5 7.5 0 0 1 12 21.5a7.5 7.5 0 0 1-7.5-7.8C4.5 8.7 8.1 2.5 12 2.5zM8 13.5c0-1.9.8-3.9 1.9-5.3" />
  </Allergen>
)

export const FishIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M2 12c2.3-3.8 5.6-5.8 9-5.8 3.3 0 5.9 1.9 7.4 4.2L22 7.5c-.7 1.5-1 3-1 4.5s.3 3 1 4.5l-3.6-2.9c-1.5 2.3-4.1 4.2-7.4 4.2-3.4 0-6.7-2-9-5.8zM11.5 9.5c1 1.6 1 3.4 0 5M7 11.3h.01" />
  </Allergen>
)

/** A crab. */
export const CrustaceansIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M5.5 15c0-2.9 2.9-4.7 6.5-4.7s6.5 1.8 6.5 4.7-2.9 4.5-6.5 4.5S5.5 17.9 5.5 15zM10 10.3V8M14 10.3V8M6.8 11.8C4.6 11 3 9.3 3 7.2 3 5.3 4.2 3.9 6 3.5l.2 2.7 2.6-.2c0 1.7-1 2.9-2.7 3.2M17.2 11.8c2.2-.8 3.8-2.5 3.8-4.6 0-1.9-1.2-3.3-3-3.7l-.2 2.7-2.6-.2c0 1.7 1 2.9 2.7 3.2M5.5 16l-3 1M6.8 18.3L4.5 21M18.5 16l3 1M17.2 18.3l2.3 2.7" />
  </Allergen>
)

/** A pod with its beans. */
export const SoyIcon = (props: AllergenProps) => (
  <Allergen {...props}>
    <Path d="M3.5 20.5C2 15 4.5 10.5 8 7.5S16.5 3 20.5 3.5C21 7.5 19.5 12.5 16.5 16S9 22 3.5 20.5z" />
    <Path d="M8.5 15.5h.01M12.3 11.7h.01M16.1 7.9h.01" strokeWidth={3.6} />
  </Allergen>
)
