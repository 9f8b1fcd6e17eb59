import type { CountryCode } from './countries'
import type { Names } from './languages'

/** The server sends the answers as texts; a choice can only turn a "false" of the product into "true". */
export type Allergens = Partial<
  Record<'gluten' | 'milk' | 'egg' | 'soy' | 'fish' | 'mustard' | 'sesame' | 'shellfish', 'true' | 'false'>
>

/** One choice of a product option. It counts as chosen when `selected`, or when it is the default and nothing was selected. */
export type OptionChoice = {
  id: number
  name: string
  price: number
  /** An ingredient that is added to the product and may cost extra. */
  additive: boolean
  default: boolean
  /** Set by the app; the server never sends it. */
  selected?: boolean
  calories: number
  imageUrl?: string
  allergenInformation?: Allergens
}

export type ProductOption = { id: number; name: string; multipleChoices?: boolean; choices: OptionChoice[] }

/** What the customer picked in one option. */
export type SelectedOption = {
  option: { optionId: number; name: string }
  /** One choice, in spite of the name. */
  choices: { choiceId: number } & Pick<OptionChoice, 'name' | 'price' | 'additive' | 'calories' | 'default'>
}

/** A product that can be chosen in a section of a combo. `isSelected` and `quantity` are the customer's marks. */
export type ComboSectionProduct = {
  id: number
  name: string
  imageUrl?: string
  price: number
  calories?: number
  calorieBurnTime?: number
  isSelected?: boolean
  quantity?: number
}

/** A step of a combo. Only products of upselling sections are charged. */
export type ProductComboSection = {
  id: number
  name: string
  requiredSelections: number
  isUpselling: boolean
  allowDuplicateSelections: boolean
  products: ComboSectionProduct[]
}

/** A product that the customer chose in a combo; only those of upselling sections have a price. */
export type ProductComboChoice = Pick<ComboSectionProduct, 'id' | 'name' | 'quantity' | 'price'> & {
  isUpselling: boolean
}

/** A window of the week in which a product is on sale; the clocks carry their offset ("05:00+03:00"). */
export type WeeklyWindow = {
  countryCode?: CountryCode
  startsAt: string
  endsAt: string
} & Record<'sunday' | 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday', boolean>

/** ISO times between which a product is on sale once. */
export type OneTimeWindow = { publishAt: string; expiresAt: string }

export type NutritionRow = {
  name: string
  quantity: number
  calories: number
  macros: { name: string; value: number }[]
}

export type Product = {
  id: number
  name: string
  shortName: string
  description: string
  /** Minor units, VAT included. */
  price: number
  /** Absent means yes. */
  inStock?: boolean
  /** The first product of a list decides the app's country. */
  countryCode: CountryCode
  /** Once a country is chosen, products without it are left out. */
  countryCodes?: CountryCode[]
  filterCategories: string[]
  filterOrder: number
  imageUrl: string
  transparentImageUrl: string
  calories: number
  /** Minutes. */
  calorieBurnTime: number
  sodium: number
  nutritionalInformation: NutritionRow[]
  allergenInformation: Allergens
  options: ProductOption[]
  /** A product with sections is a combo. */
  sections: ProductComboSection[]
  totalRequiredSections?: number
  /** Sibling products that are offered as variants; each is a product of its own in the lists. */
  variations: { productId: number; name: string; imageUrl?: string }[]
  similarItems: { productId: number }[]
  productUpsellingItems: { productId: number }[]
  defaultItem?: boolean
  /** An empty schedule means always on sale. */
  schedule: WeeklyWindow[]
  oneTimeSchedule: OneTimeWindow | null
}

export type ProductsById = Readonly<Record<number, Product>>

/** A variation as the product page offers it. */
export type Variation = Product['variations'][number] & {
  id: number
  /** The address of its picture, or empty. */
  iconImage: string
  /** Its price less that of the product. */
  cost: number
  inStock: boolean
  isSelected: boolean
}

/** One tile of a menu, with its size on the menu grid. */
export type MenuEntry = {
  product: Product
  /** A discount is offered for the product. Set by the app. */
  isDiscounted?: boolean
  countryCode?: CountryCode
  imageUrl: string
  filterImageUrl: string
  width: number
  height: number
  filterWidth: number
  filterHeight: number
}

/** An entry of the home carousel: opens a product, filters the menu, opens an address, or only shows. */
export type HeroItem = {
  id: number
  type: 'MenuItem' | 'Label' | 'URL' | 'Image'
  productId?: number
  label?: string
  url?: string
  imageUrl: string
  categories?: { id: number; displayTitle: string }[]
}

/** A suggested product offered at the basket. */
export type SuggestedItem = { productId: number; displayName?: string | null; active: boolean }

/** A category of the menu, as the configuration names it. */
export type ItemsFilter = { category: string; name?: Partial<Names> | null }
