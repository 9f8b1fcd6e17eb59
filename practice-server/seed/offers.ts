import type { Discount } from '../../app/types/discounts'
import type { StoredHeroItem } from '../world'

export const makeDiscounts = (): Discount[] => [
  {
    id: 1,
    discountableId: 111,
    discountType: 'percentage',
    discountValue: 10,
    discountLimitType: 'quantity',
    discountLimit: 1,
    discountQualifiers: [
      { qualifierType: 'minimum_basket_value', value: 3000 },
      { qualifierType: 'usage_limit', value: 3 },
    ],
  },
  {
    id: 2,
    discountableId: 112,
    discountType: 'percentage',
    discountValue: 20,
    discountLimitType: 'quantity',
    discountLimit: 2,
    discountQualifiers: [
      { qualifierType: 'minimum_basket_value', value: 5000 },
      { qualifierType: 'usage_limit', value: 3 },
    ],
  },
]

export const makeHeroItems = (): StoredHeroItem[] => [
  {
    id: 1,
    type: 'MenuItem',
    productId: 123,
    icons: ['poultry-leg', 'french-fries', 'wrapped-gift'],
    categories: [
      { id: 1, displayTitle: { en: 'New', ar: 'جديد' } },
      { id: 2, displayTitle: { en: 'For two', ar: 'لشخصين' } },
    ],
  },
  { id: 2, type: 'MenuItem', productId: 110, icons: ['sandwich'] },
  { id: 3, type: 'Label', label: 'dessert', icons: ['shortcake', 'doughnut', 'soft-ice-cream'] },
  { id: 4, type: 'Image', icons: ['hamburger', 'french-fries', 'poultry-leg'] },
]
