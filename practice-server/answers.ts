/*
 * Turns stored products and branches into what one caller reads. Texts are narrowed to the
 * caller's locale, picture names become full addresses on the server's own origin, and prices are
 * worked out for the place passed in. Both answers spread the stored record first and override
 * fields after it, so a field that needs translating must be listed below the spread or it goes
 * out as stored.
 */
import type { Branch } from '../app/types/branches'
import type { OneTimeWindow, Product } from '../app/types/catalogue'
import type { Coordinates } from '../app/types/location'
import { calculateDistance } from '../app/utils/location'
import { localMenuOf, priceAt, type Place } from './pricing'
import { originOf, type Call } from './requests'
import { now, say, type StoredBranch, type StoredProduct, type World } from './world'

/**
 * Seconds, as are bornAt and now(world); milliseconds appear only where a Date is made.
 */
const DAY = 86_400
const RENEWED_AFTER = 125 * 60

/** Phones can't draw SVG in their picture views; a browser can. */
export function pictureAddress(c: Call, picture: string) {
  // The test is case-sensitive and looks at the start alone, so a missing User-Agent gets svg like
  // a browser.
  const isPhone = /^(android|ios)\//.test(c.req.header('User-Agent') ?? '')
  return `${originOf(c)}/pictures/${picture}.${isPhone ? 'png' : 'svg'}`
}

/**
 * A schedule other than 'renewed' goes out as stored, null included.
 */
function oneTimeWindow(world: World, { oneTimeSchedule }: StoredProduct): OneTimeWindow | null {
  if (oneTimeSchedule !== 'renewed') return oneTimeSchedule
  // The + 1 keeps the expiry later than now. 8000 seconds after bornAt the count is floor(8000 /
  // 7500) + 1 = 2, so the window ends 15000 seconds after bornAt; at exactly 7500 it has already
  // moved on to 2.
  const windows = Math.floor((now(world) - world.bornAt) / RENEWED_AFTER) + 1
  const iso = (seconds: number) => new Date(seconds * 1000).toISOString()
  return { publishAt: iso(world.bornAt - DAY), expiresAt: iso(world.bornAt + windows * RENEWED_AFTER) }
}

/** The product as this caller reads it: language, kind of pictures, prices of the place. */
export function productAnswer(c: Call, product: StoredProduct, place: Place = {}): Product {
  const { world, locale } = c.var
  const { missing = [] } = localMenuOf(place)
  // Taken out here so that the spread below doesn't send them.
  const { icons, tiles, ...fields } = product
  const clearPicture = (id: number) => pictureAddress(c, `product/${id}/clear`)
  return {
    ...fields,
    name: say(product.name, locale),
    shortName: say(product.shortName, locale),
    description: say(product.description, locale),
    price: priceAt(product, place),
    imageUrl: pictureAddress(c, `product/${product.id}/2x2`),
    transparentImageUrl: clearPicture(product.id),
    nutritionalInformation: product.nutritionalInformation.map(row => ({
      ...row,
      name: say(row.name, locale),
      macros: row.macros.map(macro => ({ ...macro, name: say(macro.name, locale) })),
    })),
    options: product.options.map(option => ({
      ...option,
      name: say(option.name, locale),
      choices: option.choices.map(({ icon, ...choice }) => ({
        ...choice,
        name: say(choice.name, locale),
        imageUrl: pictureAddress(c, `icon/${icon}`),
      })),
    })),
    sections: product.sections.map(section => ({
      ...section,
      name: say(section.name, locale),
      products: section.products
        .flatMap(({ id }) => world.products.filter(known => known.id === id && !missing.includes(id)))
        .map(inSection => ({
          id: inSection.id,
          name: say(inSection.name, locale),
          imageUrl: clearPicture(inSection.id),
          price: priceAt(inSection, place),
          calories: inSection.calories,
          calorieBurnTime: inSection.calorieBurnTime,
        })),
    })),
    variations: product.variations.map(({ productId, name }) => ({
      productId,
      name: say(name, locale),
      imageUrl: clearPicture(productId),
    })),
    oneTimeSchedule: oneTimeWindow(world, product),
  }
}

/**
 * Without coordinates the spread adds nothing, so the distance key is absent rather than null.
 * countryCode and driveThrough are kept back.
 */
export function branchAnswer(c: Call, branch: StoredBranch, from?: Coordinates): Branch {
  const { countryCode, driveThrough, ...fields } = branch
  return {
    ...fields,
    name: say(branch.name, c.var.locale),
    city: say(branch.city, c.var.locale),
    addressDescription: say(branch.addressDescription, c.var.locale),
    ...(from && { distance: Math.round(calculateDistance(from, branch)) }),
  }
}
