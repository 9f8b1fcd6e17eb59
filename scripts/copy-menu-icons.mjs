// Copies the drawings that the practice menu uses out of the icon package, which is 150 times their size.
// After a change of the menu: npx tsx scripts/copy-menu-icons.mjs
import { readFileSync, writeFileSync } from 'node:fs'
import { options } from '../practice-server/seed/dishDetails.ts'
import { dishes } from '../practice-server/seed/dishes.ts'
import { makeHeroItems } from '../practice-server/seed/offers.ts'

const { icons } = JSON.parse(readFileSync('node_modules/@iconify-json/noto/icons.json', 'utf8'))
const names = new Set([
  ...dishes.flatMap(dish => dish.icons.split(' ')),
  ...options.flatMap(option => option.choices.map(choice => choice.icon)),
  ...makeHeroItems().flatMap(item => item.icons),
])
const bodies = [...names].sort().map(name => [name, icons[name].body])
writeFileSync('practice-server/seed/icons.json', JSON.stringify(Object.fromEntries(bodies), null, 1) + '\n')
