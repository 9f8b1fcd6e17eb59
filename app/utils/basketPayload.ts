import type { BasketPayload } from '../types/basket'

class BasketPayloadBuilder {
  private readonly payload: BasketPayload

  constructor(fields: BasketPayload) {
    this.payload = { ...fields }
  }

  /** Nothing, 0, false and an empty text leave the field as it was. */
  private set<Field extends keyof BasketPayload>(field: Field, value: BasketPayload[Field]) {
    if (value) this.payload[field] = value
    return this
  }

  setProduct = (item: BasketPayload['item']) => this.set('item', item)
  setId = (id: BasketPayload['id']) => this.set('id', id)
  setLineItemId = (lineId = 0) => this.set('lineId', lineId)
  setSelectedVariationId = (variationId: BasketPayload['variationId']) => this.set('variationId', variationId)
  setSelectedOptions = (options: BasketPayload['selectedOptions']) => this.set('selectedOptions', options)
  setCurrentLineOptions = this.setSelectedOptions
  setSelectedComboProducts = (sections: BasketPayload['selectedComboProducts']) =>
    this.set('selectedComboProducts', sections)
  setisUpsellingItem = (isUpsellItem: BasketPayload['isUpsellItem']) => this.set('isUpsellItem', isUpsellItem)
  setIsDynamicHeroItem = (isDynamicHero: BasketPayload['isDynamicHero']) => this.set('isDynamicHero', isDynamicHero)
  setCategoriesId = (categoriesId: BasketPayload['categoriesId']) => this.set('categoriesId', categoriesId)

  build = () => ({ ...this.payload })
}

/** For a new line, whatever the fields say: an edited one is named by `setLineItemId`. */
export const createBasketPayload = (fields: Omit<BasketPayload, 'lineId'> & { lineId?: number }) =>
  new BasketPayloadBuilder({ ...fields, lineId: 0 })

/** Goes on with a payload that has its line. */
export const buildBasketItemPayload = (payload: BasketPayload) => new BasketPayloadBuilder(payload)
