import * as drawings from '../../icons/carShapes'
import type { DrawingProps } from '../../icons/Drawing'

type CarSize = Pick<DrawingProps, 'width' | 'height'>

/** The body shapes in the order in which they are offered. A car goes to the server with the code, and comes back with the label. */
const SHAPES = [
  { label: 'MICRO', shape: 12, Icon: drawings.MicroIcon },
  { label: 'SEDAN', shape: 3, Icon: drawings.SedanIcon },
  { label: 'DROPTOPS', shape: 9, Icon: drawings.LuxuryIcon },
  { label: 'SUV', shape: 1, Icon: drawings.SuvIcon },
  { label: 'CROSSOVER', shape: 5, Icon: drawings.CrossoverIcon },
  { label: 'HATCH', shape: 6, Icon: drawings.HatchesIcon },
  { label: 'PICKUP', shape: 7, Icon: drawings.PickupIcon },
  { label: 'SPORTCAR', shape: 2, Icon: drawings.SportsCarIcon },
  { label: 'VAN', shape: 4, Icon: drawings.VanIcon },
  { label: 'COUPE', shape: 8, Icon: drawings.CoupeIcon },
  { label: 'MINIVAN', shape: 10, Icon: drawings.MiniVanIcon },
  { label: 'MINITRUCK', shape: 11, Icon: drawings.MiniTruckIcon },
]

/** Painted in the colour, or in that of the drawings. `size` is that of the place to fill. */
export const getCarIcons = (color?: string, size?: CarSize) =>
  SHAPES.map(({ label, shape, Icon }) => ({ label, shape, src: <Icon color={color || undefined} {...size} /> }))

export type CarShape = ReturnType<typeof getCarIcons>[number]

/** Nothing for a shape that the server has learnt since. */
export const getSelectedCarIcons = (color: string, shapeLabel: string, size?: CarSize) =>
  getCarIcons(color, size).find(({ label }) => label === shapeLabel)
