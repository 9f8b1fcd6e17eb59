import type { Palette } from './colors'

/** A gradient as a style, written as for a web page: phones know it by another name than browsers. */
export const backgroundGradient = (gradient: string) => ({
  experimental_backgroundImage: gradient,
  backgroundImage: gradient,
})

/** Of bars that fill: it glows towards the side where they end. */
export const getSunrise = ({ yellowGradient, orange, tarvenRed }: Palette, side: 'left' | 'right') =>
  backgroundGradient(`linear-gradient(to ${side}, ${yellowGradient}, ${orange}, ${tarvenRed})`)
