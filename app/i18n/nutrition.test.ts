import { getTranslatedCalories } from './nutrition'

test('the unit of calories is empty where the server leaves a step out', () => {
  const texts = { cal: { unit: { en: 'Cal', ar: 'سعرة' } } }
  expect(getTranslatedCalories(texts, 'ar')).toBe('سعرة')
  expect(getTranslatedCalories({ cal: {} }, 'ar')).toBe('')
  expect(getTranslatedCalories({ cal: { unit: { en: 'Cal' } } }, 'ar')).toBe('')
  expect(getTranslatedCalories(undefined, 'ar')).toBe('')
})
