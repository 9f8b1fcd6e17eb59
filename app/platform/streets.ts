import { TILE, type WorldPoint } from './mercator'

/**
 * Draws a town that doesn't exist, always the same one: a browser has no map of its own, and this one needs no server.
 * Its streets follow a bent grid; the more often a line's number divides by four, the wider it is.
 */

type MapKind = 'standard' | 'hybrid'

const palettes = {
  standard: {
    land: '#eeeae2',
    park: '#c9e6bf',
    quarter: '#e8e0d4',
    building: '#ded6ca',
    streets: ['#ffffff', '#ffffff', '#ffffff', '#fce6a9', '#f8d27e'],
    edge: '#d8d0c3',
  },
  hybrid: {
    land: '#a08e69',
    park: '#68774a',
    quarter: '#95835f',
    building: '#bfae8d',
    streets: ['#cbbf9f', '#d3c8ac', '#dccfae', '#ead9ab', '#efd695'],
    edge: '#84734f',
  },
}

/** Lines of the grid across the world: one each 70 metres or so. */
const LINES = 2 ** 19
const RANKS = 5
const NEAREST_LINES = 26

/** The same number for the same place, between 0 and 1. */
function chance(a: number, b: number, salt = 0) {
  const mixed = Math.sin(a * 127.1 + b * 311.7 + salt * 74.7) * 43758.5453
  return mixed - Math.floor(mixed)
}

/** Bends the grid, so that no street is ruler-straight. Never by more than `FARTHEST_BEND` lines. */
const bend = (x: number, y: number): WorldPoint => ({
  x: x + 1.6 * Math.sin(y / 23) + 9 * Math.sin(y / 171 + 1) + 0.3 * Math.sin(y / 5 + x / 31),
  y: y + 1.4 * Math.sin(x / 19 + 2) + 8 * Math.sin(x / 203) + 0.3 * Math.sin(x / 6 + y / 29),
})
const FARTHEST_BEND = 11

function getRank(line: number) {
  let rank = 0
  while (rank < RANKS - 1 && line % 4 ** (rank + 1) === 0) rank++
  return rank
}

type Area = {
  /** The corner in the north-west. */
  corner: WorldPoint
  /** How many points of the drawing make the world's side. */
  side: number
  width: number
  height: number
}

export function drawStreets({ corner, side, width, height }: Area, kind: MapKind) {
  const palette = palettes[kind]
  const spacing = side / LINES
  // From far away only the larger streets are drawn.
  let step = 1
  while (step * spacing < NEAREST_LINES) step *= 4

  /** Empty for what lies wholly outside the drawing. */
  const toPath = (points: [x: number, y: number][]) => {
    const drawn = points.map(([x, y]) => {
      const bent = bend(x, y)
      return { x: (bent.x / LINES - corner.x) * side, y: (bent.y / LINES - corner.y) * side }
    })
    const margin = 12
    const isOutside =
      drawn.every(({ x }) => x < -margin) ||
      drawn.every(({ x }) => x > width + margin) ||
      drawn.every(({ y }) => y < -margin) ||
      drawn.every(({ y }) => y > height + margin)
    return isOutside ? '' : `M${drawn.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`
  }
  const listLines = (start: number, length: number) => {
    const first = Math.floor((start * LINES - FARTHEST_BEND) / step)
    const last = Math.ceil(((start + length / side) * LINES + FARTHEST_BEND) / step)
    return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step)
  }
  const columns = listLines(corner.x, width)
  const rows = listLines(corner.y, height)

  const grounds = { park: '', quarter: '', building: '' }
  const addGround = (ground: keyof typeof grounds, x: number, y: number, wide = step, high = step) => {
    const path = toPath([
      [x, y],
      [x + wide, y],
      [x + wide, y + high],
      [x, y + high],
    ])
    if (path) grounds[ground] += `${path}Z`
  }
  const streets = Array.from({ length: RANKS }, () => '')
  const addStreet = (line: number, at: number, points: [number, number][]) => {
    const rank = getRank(line)
    // Smaller streets end here and there, or the town would be a chessboard.
    if (rank < 3 && chance(line, Math.floor(at / 4 ** (rank + 1)), 5) < 0.25) return
    streets[rank] += toPath(points)
  }

  const hasBuildings = spacing > 60
  const middle = step / 2
  for (const x of columns) {
    for (const y of rows) {
      addStreet(x, y, [
        [x, y],
        [x, y + middle],
        [x, y + step],
      ])
      addStreet(y, x, [
        [x, y],
        [x + middle, y],
        [x + step, y],
      ])
      const use = (chance(Math.floor(x / 16), Math.floor(y / 16)) + chance(Math.floor(x / 4), Math.floor(y / 4))) / 2
      if (use > 0.8) addGround('park', x, y)
      else if (use < 0.3) addGround('quarter', x, y)
      if (!hasBuildings || use > 0.8) continue
      const wall = 0.36 + 0.28 * chance(x, y, 1)
      if (chance(x, y, 2) > 0.15) addGround('building', x + 0.15, y + 0.15, wall - 0.18, 0.7)
      if (chance(x, y, 3) > 0.25) addGround('building', x + wall + 0.03, y + 0.15, 0.82 - wall, 0.32)
      if (chance(x, y, 4) > 0.25) addGround('building', x + wall + 0.03, y + 0.53, 0.82 - wall, 0.32)
    }
  }

  const smallest = getRank(step)
  const zoomedIn = Math.min(2.4, Math.max(1, spacing / 50))
  const strokes = streets.map((path, rank) => ({ path, rank, size: (1.8 + 1.8 * (rank - smallest)) * zoomedIn }))
  const drawn = strokes.filter(({ path }) => path !== '')
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">`,
    `<rect width="${width}" height="${height}" fill="${palette.land}"/>`,
    ...(['quarter', 'park', 'building'] as const).map(
      ground => `<path fill="${palette[ground]}" d="${grounds[ground]}"/>`,
    ),
    '<g fill="none" stroke-linecap="round" stroke-linejoin="round">',
    ...drawn.map(({ path, size }) => `<path stroke="${palette.edge}" stroke-width="${size + 1.4}" d="${path}"/>`),
    ...drawn.map(
      ({ path, rank, size }) => `<path stroke="${palette.streets[rank]}" stroke-width="${size}" d="${path}"/>`,
    ),
    '</g></svg>',
  ].join('')
}

export const toAddress = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`

const tiles = new Map<string, string>()

/** One square of the map, as web maps number them. */
export function drawTile(x: number, y: number, zoom: number, kind: MapKind) {
  const key = [kind, zoom, x, y].join('/')
  const known = tiles.get(key)
  if (known) return known
  if (tiles.size > 200) tiles.clear()
  const count = 2 ** zoom
  const area = { corner: { x: x / count, y: y / count }, side: TILE * count, width: TILE, height: TILE }
  const address = toAddress(drawStreets(area, kind))
  tiles.set(key, address)
  return address
}
