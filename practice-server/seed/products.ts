import type { Allergens } from '../../app/types/catalogue'
import type { CountryCode } from '../../app/types/countries'
import { countries, countryCodes } from '../countries'
import type { StoredProduct, TileSize } from '../world'
import {
  fat,
  nutritionRows,
  options,
  protein,
  renewed,
  schedules,
  sections,
  shortNames,
  similarItems,
  sodium,
  soldOut,
  upselling,
  variations,
} from './dishDetails'
import { dishes, type Dish } from './dishes'

function readSize(text = ''): TileSize {
  const [width = 1, height = 1] = text.split('x').map(Number)
  return { width, height }
}

function readTiles(tiles: string) {
  const [filter, mosaic, rows] = tiles.split(' ')
  return { filter: readSize(filter), mosaic: readSize(mosaic), rows: readSize(rows) }
}

function readAllergens(letters = ''): Allergens {
  const has = (letter: string) => (letters.includes(letter) ? 'true' : 'false')
  return {
    gluten: has('g'),
    milk: has('m'),
    egg: has('e'),
    soy: has('s'),
    fish: has('f'),
    mustard: has('u'),
    sesame: has('z'),
    shellfish: has('h'),
  }
}

function makeProduct(dish: Dish, countryCode: CountryCode): StoredProduct {
  const { id, calories } = dish
  const shift = countries[countryCode].idShift
  const name = { en: dish.en, ar: dish.ar }
  const groups = dish.groups.split(' ')
  const schedule = schedules[id]
  const macros = [
    { name: protein, value: calories / 20 },
    { name: fat, value: calories / 25 },
  ]
  const similar = similarItems[id]
  const itsSections = sections.filter(section => section.combo === id)
  return {
    id: id + shift,
    name,
    shortName: shortNames[id] ?? { en: '', ar: '' },
    description: { en: dish.text[0], ar: dish.text[1] },
    price: dish.price,
    inStock: !soldOut.includes(id),
    countryCode,
    countryCodes: [countryCode],
    filterCategories: groups,
    filterOrder: dish.order ?? 0,
    icons: dish.icons.split(' '),
    tiles: dish.tiles ? readTiles(dish.tiles) : undefined,
    calories,
    calorieBurnTime: Math.round(calories * 0.18),
    sodium: sodium[id] ?? 900,
    nutritionalInformation: nutritionRows[id] ?? [{ name, quantity: 1, calories, macros }],
    allergenInformation: readAllergens(dish.allergens),
    options: options
      .filter(option => option.on.includes(id))
      .map(({ on, choices, ...option }) => ({
        ...option,
        choices: choices.map(({ allergens = {}, price = 0, ...choice }, index) => ({
          calories: 0,
          additive: false,
          ...choice,
          price,
          default: index === 0,
          allergenInformation: allergens,
        })),
      })),
    sections: itsSections.map(({ id: sectionId, name: sectionName, pick = 0, twice = false, of }) => ({
      id: sectionId,
      name: sectionName,
      requiredSelections: pick,
      isUpselling: pick === 0,
      allowDuplicateSelections: pick === 0 || twice,
      products: of.map(productId => ({ id: productId + shift })),
    })),
    totalRequiredSections: itsSections.filter(section => section.pick).length,
    variations: variations
      .filter(variation => variation.of === id)
      .map(variation => ({ productId: variation.productId + shift, name: variation.name })),
    similarItems: similar ? [{ productId: similar + shift }] : [],
    productUpsellingItems: (upselling[groups[0] ?? ''] ?? []).map(productId => ({ productId: productId + shift })),
    defaultItem: id === 101,
    schedule: schedule ? [{ countryCode, ...schedule }] : [],
    oneTimeSchedule: renewed.includes(id) ? 'renewed' : null,
  }
}

export const makeProducts = () => countryCodes.flatMap(country => dishes.map(dish => makeProduct(dish, country)))
