import { drawClear, drawIcon, drawTile } from './drawings'
import { findById, notFound, type Api, type Call } from './requests'
import { dishes } from './seed/dishes'
import { makeHeroItems } from './seed/offers'

/** Pixels of one unit of the menu grid. */
const UNIT = 260
const CLEAR_SIZE = 600
const HERO = { width: 1080, height: 1440 }

/** Draws SVG as PNG for phones. An optional package: without it everybody gets SVG. */
type PngRenderer = { Resvg: new (svg: string) => { render(): { asPng(): Uint8Array<ArrayBuffer> } } }
const PNG_RENDERER: string = '@resvg/resvg-js'

const pngs = new Map<string, Uint8Array<ArrayBuffer>>()

async function toPng(address: string, svg: string) {
  const known = pngs.get(address)
  if (known) return known
  const renderer = await import(PNG_RENDERER).then(
    (loaded: PngRenderer) => loaded,
    () => undefined,
  )
  if (!renderer) return undefined
  const png = new renderer.Resvg(svg).render().asPng()
  pngs.set(address, png)
  return png
}

/** `file`: the last part of the address, whose ending says which kind of picture is wanted. */
async function send(c: Call, draw: (name: string) => string | undefined) {
  const [, name = '', kind] = c.req.param('file')?.match(/^([\w-]+)\.(svg|png)$/) ?? notFound()
  const svg = draw(name) ?? notFound()
  const png = kind === 'png' ? await toPng(c.req.path, svg) : undefined
  c.header('Cache-Control', 'max-age=3600')
  return png ? c.body(png, 200, { 'Content-Type': 'image/png' }) : c.body(svg, 200, { 'Content-Type': 'image/svg+xml' })
}

/** The countries' menus look alike: 1101 and 2101 are dish 101. */
const findDish = (id: string | number | undefined) => findById(dishes, Number(id) % 1000)
const firstGroup = (groups: string) => groups.split(' ')[0] ?? ''

export function pictures(api: Api) {
  api.get('/pictures/product/:id/:file', c => {
    const dish = findDish(c.req.param('id'))
    const icons = dish.icons.split(' ')
    return send(c, name => {
      if (name === 'clear') return drawClear(icons, CLEAR_SIZE)
      const [, width, height] = name.match(/^([1-3])x([1-3])$/) ?? notFound()
      return drawTile(icons, firstGroup(dish.groups), Number(width) * UNIT, Number(height) * UNIT)
    })
  })

  api.get('/pictures/hero/:file', c =>
    send(c, name => {
      const { icons, productId, label = 'combo' } = findById(makeHeroItems(), name)
      const group = productId ? firstGroup(findDish(productId).groups) : label
      return drawTile(icons, group, HERO.width, HERO.height)
    }),
  )

  api.get('/pictures/icon/:file', c => send(c, drawIcon))
}
