import icons from './seed/icons.json'

/** Light in the middle, full at the edges; by the product's first category. */
const grounds: Record<string, [light: string, full: string]> = {
  burgers: ['#FFE3A6', '#F6A93B'],
  chicken: ['#FFD9B0', '#EE8A3A'],
  wraps: ['#F3EBC2', '#C9B458'],
  salads: ['#E3F2C8', '#8DBB5A'],
  sides: ['#FFEFB8', '#F2C14A'],
  breakfast: ['#FFF0D2', '#F0B985'],
  dessert: ['#FFE1E6', '#EE9AAE'],
  beverage: ['#D6F1F0', '#6CBDBB'],
  combo: ['#FFD0C2', '#D8412F'],
}

/** Where an icon's middle stands, as shares of the picture, and its size as a share of the shorter side. */
type Spot = [x: number, y: number, size: number]

/** By the number of icons; the first icon is the dish itself and lies on top. */
const arrangements: Record<'square' | 'wide' | 'high', Spot[][]> = {
  square: [
    [[0.5, 0.45, 0.74]],
    [
      [0.42, 0.42, 0.66],
      [0.72, 0.62, 0.42],
    ],
    [
      [0.42, 0.36, 0.56],
      [0.27, 0.68, 0.4],
      [0.72, 0.62, 0.46],
    ],
  ],
  wide: [
    [[0.5, 0.45, 0.74]],
    [
      [0.34, 0.46, 0.78],
      [0.68, 0.5, 0.6],
    ],
    [
      [0.2, 0.48, 0.66],
      [0.5, 0.45, 0.78],
      [0.8, 0.48, 0.66],
    ],
  ],
  high: [
    [[0.5, 0.45, 0.74]],
    [
      [0.5, 0.32, 0.8],
      [0.56, 0.66, 0.58],
    ],
    [
      [0.5, 0.24, 0.72],
      [0.36, 0.52, 0.56],
      [0.66, 0.68, 0.5],
    ],
  ],
}

const ICON_SIZE = 128
const drawings = new Map(Object.entries(icons))

const shapeOf = (width: number, height: number) =>
  width >= 1.6 * height ? 'wide' : height >= 1.6 * width ? 'high' : 'square'

const frame = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

function drawIcons(names: string[], width: number, height: number) {
  const spots = arrangements[shapeOf(width, height)][names.length - 1] ?? []
  const placed = spots.map(([x, y, size], index) => ({
    x: x * width,
    y: y * height,
    size: size * Math.min(width, height),
    drawing: drawings.get(names[index] ?? '') ?? '',
  }))
  const shadows = placed.map(
    ({ x, y, size }) =>
      `<ellipse cx="${x}" cy="${y + size * 0.46}" rx="${size * 0.4}" ry="${size * 0.065}" fill="#3A1D00" opacity=".2"/>`,
  )
  const dishes = placed.map(({ x, y, size, drawing }) => {
    const scale = size / ICON_SIZE
    return `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})">${drawing}</g>`
  })
  return shadows.join('') + dishes.reverse().join('')
}

function drawGround(group: string, width: number, height: number) {
  const [light, full] = grounds[group] ?? ['#FFFFFF', '#DDDDDD']
  const circle = (x: number, y: number, r: number) =>
    `<circle cx="${x * width}" cy="${y * height}" r="${r * Math.min(width, height)}" fill="#FFF" opacity=".14"/>`
  return (
    `<defs><radialGradient id="ground" cx=".5" cy=".38" r=".75"><stop stop-color="${light}"/>` +
    `<stop offset="1" stop-color="${full}"/></radialGradient></defs>` +
    `<rect width="${width}" height="${height}" fill="url(#ground)"/>${circle(0.12, 0.1, 0.42)}${circle(0.92, 0.78, 0.5)}`
  )
}

/** A dish on the coloured ground of its category. No text: the app writes the name over the lower edge. */
export const drawTile = (names: string[], group: string, width: number, height: number) =>
  frame(width, height, drawGround(group, width, height) + drawIcons(names, width, height))

/** The dish alone, for pages that bring a ground of their own. */
export const drawClear = (names: string[], size: number) => frame(size, size, drawIcons(names, size, size))

export function drawIcon(name: string) {
  const drawing = drawings.get(name)
  return drawing && frame(ICON_SIZE, ICON_SIZE, drawing)
}
