/*
 * Holds details of dishes as plain tables tied together by product ids. Options list the products
 * they are offered on, and sections name their combo and the products to choose from; several
 * other tables use the product id as key and hold exceptions only. The ids are bare numbers that
 * the types cannot check, so a changed product id has to be changed in each table that names it.
 */
import type { Allergens, WeeklyWindow } from '../../app/types/catalogue'
import type { Names } from '../../app/types/languages'
import type { StoredProduct } from '../world'

/**
 * upselling is keyed by the same category words, so renaming one here means renaming it there.
 */
export const categories: { category: string; name: Names }[] = [
  { category: 'burgers', name: { en: 'Burgers', ar: 'برجر' } },
  { category: 'chicken', name: { en: 'Chicken', ar: 'دجاج' } },
  { category: 'wraps', name: { en: 'Wraps', ar: 'راب' } },
  { category: 'salads', name: { en: 'Salads', ar: 'سلطات' } },
  { category: 'sides', name: { en: 'Sides', ar: 'إضافات' } },
  { category: 'breakfast', name: { en: 'Breakfast', ar: 'فطور' } },
  { category: 'dessert', name: { en: 'Desserts', ar: 'حلويات' } },
  { category: 'beverage', name: { en: 'Drinks', ar: 'مشروبات' } },
]

type Choice = {
  id: number
  name: Names
  /**
   * Counts in each piece of an item; left out where the choice is free. Garlic brings 110 from
   * 2300 to 2500.
   */
  price?: number
  calories?: number
  additive?: boolean
  /**
   * The values are text such as 'true', not booleans.
   */
  allergens?: Allergens
  icon: string
}

/** The first choice of each is the default. */
export const options: { id: number; name: Names; on: number[]; multipleChoices: boolean; choices: Choice[] }[] = [
  {
    id: 31,
    name: { en: 'Extra Cheese', ar: 'جبنة إضافية' },
    on: [101, 102, 103, 110],
    multipleChoices: false,
    choices: [
      { id: 311, name: { en: 'No cheese', ar: 'بدون جبنة' }, icon: 'cheese-wedge' },
      {
        id: 312,
        name: { en: 'Cheese', ar: 'جبنة' },
        price: 150,
        calories: 120,
        additive: true,
        allergens: { milk: 'true' },
        icon: 'cheese-wedge',
      },
    ],
  },
  {
    id: 32,
    name: { en: 'Sauce', ar: 'الصوص' },
    on: [101, 102, 103, 110],
    multipleChoices: true,
    choices: [
      { id: 321, name: { en: 'House sauce', ar: 'صوص البيت' }, icon: 'tomato' },
      { id: 322, name: { en: 'Garlic', ar: 'ثوم' }, price: 200, calories: 20, additive: true, icon: 'garlic' },
      { id: 323, name: { en: 'Chilli', ar: 'فلفل حار' }, calories: 10, icon: 'hot-pepper' },
    ],
  },
  {
    id: 33,
    name: { en: 'Cut', ar: 'التقطيع' },
    on: [130],
    multipleChoices: true,
    choices: [
      { id: 331, name: { en: 'Regular', ar: 'عادي' }, icon: 'french-fries' },
      { id: 332, name: { en: 'Curly', ar: 'حلزوني' }, price: 100, calories: 30, additive: true, icon: 'french-fries' },
      { id: 333, name: { en: 'Wedges', ar: 'ودجز' }, price: 200, calories: 40, additive: true, icon: 'french-fries' },
    ],
  },
]

/**
 * These names are shared by sections of several combos, so a change shows in all of them. Mains
 * stands where two are picked, Main where one is.
 */
const mains = { en: 'Mains', ar: 'الأطباق' }
const main = { en: 'Main', ar: 'الطبق' }
const sides = { en: 'Sides', ar: 'الأطباق الجانبية' }
const drink = { en: 'Drink', ar: 'المشروب' }
/**
 * Products of these sections cost extra when they are sent with isUpselling. Two of combo 121 at
 * 2500, each with two of 132 at 300, cost 2 * (2500 + 2 * 300) = 6200.
 */
const addOns = { en: 'Add-ons', ar: 'الإضافات' }

/** `pick`: how many must be chosen; without it the section only offers add-ons. `twice`: the same may be chosen again. */
export const sections: { id: number; combo: number; name: Names; pick?: number; twice?: boolean; of: number[] }[] = [
  { id: 41, combo: 120, name: mains, pick: 2, twice: true, of: [101, 110, 105] },
  { id: 42, combo: 120, name: addOns, of: [131, 134] },
  { id: 43, combo: 121, name: drink, pick: 1, of: [131, 170, 171] },
  { id: 44, combo: 121, name: sides, pick: 2, twice: true, of: [130, 133, 134] },
  { id: 45, combo: 121, name: addOns, of: [132, 137] },
  { id: 46, combo: 122, name: mains, pick: 2, of: [105, 101, 117, 112] },
  { id: 47, combo: 123, name: main, pick: 1, of: [118] },
  { id: 48, combo: 123, name: sides, pick: 3, twice: true, of: [130, 134, 135] },
  { id: 49, combo: 124, name: main, pick: 1, of: [119, 115] },
  { id: 50, combo: 124, name: drink, pick: 1, of: [170, 171] },
]

const spicy = { en: 'Spicy', ar: 'حراق' }

/**
 * Each row goes one way: 102 is the variation of 101, with no row back.
 */
export const variations = [
  { of: 101, productId: 102, name: spicy },
  { of: 116, productId: 109, name: spicy },
]

/**
 * Keyed by one product, so a pair that is similar both ways needs two entries.
 */
export const similarItems: Record<number, number> = { 101: 103, 103: 101 }

/** What the basket offers beside a product, by the product's first category. */
export const upselling: Record<string, number[]> = { burgers: [130, 132], chicken: [132, 131], wraps: [132, 131] }

export const suggestedItems = [130, 132, 131, 160]

/**
 * 101 and 102 share a short name; only the variation name Spicy tells them apart.
 */
export const shortNames: Record<number, Names> = {
  101: { en: 'Single', ar: 'مفرد' },
  102: { en: 'Single', ar: 'مفرد' },
}

export const soldOut = [138]

/** Without an entry the usual 900. */
export const sodium: Record<number, number> = { 101: 2500, 111: 2000, 113: 1999 }

export const protein = { en: 'Protein', ar: 'بروتين' }
export const fat = { en: 'Fat', ar: 'دهون' }

/** All others have one row with their own name and calories. */
export const nutritionRows: Record<number, StoredProduct['nutritionalInformation']> = {
  101: [
    { name: { en: 'Bun', ar: 'الخبز' }, quantity: 1, calories: 210, macros: [{ name: protein, value: 12.5 }] },
    { name: { en: 'Sauce', ar: 'الصوص' }, quantity: 1, calories: 90, macros: [{ name: protein, value: 3 }] },
  ],
}

const everyDay = {
  sunday: true,
  monday: true,
  tuesday: true,
  wednesday: true,
  thursday: true,
  friday: true,
  saturday: true,
}
const onlySaturday = {
  sunday: false,
  monday: false,
  tuesday: false,
  wednesday: false,
  thursday: false,
  friday: false,
  saturday: true,
}
/**
 * The offset is part of the times, so 05:00 means 02:00 UTC whatever the server's own time zone
 * is.
 */
const morning = { startsAt: '05:00+03:00', endsAt: '11:00+03:00', ...everyDay }

/**
 * The window of 145 ends at an earlier hour than it starts, so it runs over midnight, from
 * Saturday 22:00 to Sunday 02:00. The type leaves out countryCode, so an entry is not a whole
 * WeeklyWindow until one is added.
 */
export const schedules: Record<number, Omit<WeeklyWindow, 'countryCode'>> = {
  140: morning,
  141: morning,
  142: morning,
  143: morning,
  145: { startsAt: '22:00+03:00', endsAt: '02:00+03:00', ...onlySaturday },
}

/** On sale for a short time only, which begins again whenever it is over. */
export const renewed = [123]
