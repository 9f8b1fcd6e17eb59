import type { TextKey } from '../i18n/translate'

/** A car keeps the `color`; the `label` names it. */
export const CAR_COLORS = [
  { color: '#F0F0F0', label: 'curbsideScreen.colors.white' },
  { color: '#313131', label: 'curbsideScreen.colors.black' },
  { color: '#A7A7A7', label: 'curbsideScreen.colors.gray' },
  { color: '#D5D6DA', label: 'curbsideScreen.colors.silver' },
  { color: '#ED3424', label: 'curbsideScreen.colors.red' },
  { color: '#377DCA', label: 'curbsideScreen.colors.blue' },
  { color: '#5B2E00', label: 'curbsideScreen.colors.brown' },
  { color: '#0C9E00', label: 'curbsideScreen.colors.green' },
  { color: '#F4C430', label: 'curbsideScreen.colors.yellow' },
  { color: '#7D07C0', label: 'curbsideScreen.colors.purple' },
] as const satisfies { color: string; label: TextKey }[]

/** The name of the colour; nothing for one that the table lacks. */
export const getColorLabel = (hex: string) => CAR_COLORS.find(({ color }) => color === hex)?.label

/** The server keeps no more for one customer. */
export const MAX_SAVED_CARS = 10

/** The tabs of the saved cars. */
export const SelectCarOptions = { ADD_CAR: 'addCar', CARS_LIST: 'carsList' } as const
