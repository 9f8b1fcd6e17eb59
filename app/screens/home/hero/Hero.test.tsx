import { act, render, screen, userEvent } from '@testing-library/react-native'
import { AccessibilityInfo } from 'react-native'
import { openLink } from '../../../platform/links'
import { navigationRef } from '../../../platform/navigation'
import { dynamicHeroItemClicked } from '../../../state/analytics'
import { doSetProducts } from '../../../state/catalogue'
import { doSetConfig } from '../../../state/configuration'
import { doFetchHeroItemsDone, expireComboFromHeroSection, setFilterFromHeroSection } from '../../../state/menus'
import { AppScreens } from '../../../testing/AppScreens'
import { makeProduct } from '../../../testing/catalogue'
import { createSurroundings } from '../../../testing/surroundings'
import type { HeroItem, Product } from '../../../types/catalogue'
import { HOUR } from '../../../utils/durations'
import { Hero } from './Hero'

jest.mock('../../../platform/links', () => ({ openLink: jest.fn(async () => true) }))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const Screen = () => <Hero isInSight />

function openHero(entries: Partial<HeroItem>[], products: Product[] = []) {
  const heroItems = entries.map((entry, id): HeroItem => ({ id, type: 'Image', imageUrl: '', ...entry }))
  const { actions, wrapper } = createSurroundings(
    'en',
    doSetConfig({
      featureFlags: { deliveryAreaMenu: true },
      itemsFilters: [{ category: 'dessert', name: { en: 'Desserts', ar: 'حلويات' } }],
    }),
    doSetProducts(products),
    doFetchHeroItemsDone(heroItems),
  )
  render(<AppScreens screens={{ Home: Screen }} />, { wrapper })
  return { actions, finger: userEvent.setup({ advanceTimers: jest.advanceTimersByTime }) }
}

const page = (name: string) => screen.getByRole('button', { name })
const bar = (number: number) => screen.getByRole('tab', { name: `Offer ${number} of 2` })

it('leads to a category', async () => {
  const { actions, finger } = openHero([{ type: 'Label', label: 'dessert' }])
  await finger.press(page('Desserts'))
  expect(actions).toContainEqual(setFilterFromHeroSection('dessert'))
})

it('leads to an address', async () => {
  const { finger } = openHero([{ type: 'URL', url: 'https://tarven.example' }])
  await finger.press(page('Offer 1 of 1'))
  expect(openLink).toHaveBeenCalledWith('https://tarven.example')
})

it('leads to a product, and says that it came from here', async () => {
  const { actions, finger } = openHero(
    [{ id: 2, type: 'MenuItem', productId: 7, categories: [{ id: 3, displayTitle: 'New' }] }],
    [makeProduct({ id: 7, name: 'Box' })],
  )
  await finger.press(page('Box, New'))
  expect(actions).toContainEqual(dynamicHeroItemClicked({ heroId: 2, productId: 7, categoriesId: [3] }))
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ productId: 7, isDynamicHero: true, categoriesId: [3] })
})

it.each<Partial<HeroItem>>([{}, { type: 'MenuItem' }, { type: 'Label', label: '' }])('only shows %j', entry => {
  openHero([entry])
  expect(screen.getByRole('image', { name: 'Offer 1 of 1' })).toBeOnTheScreen()
  // Nor does it turn.
  expect(screen.queryByRole('tab')).toBeNull()
})

it('turns by itself while the screen is in front', async () => {
  const wait = (time: number) => act(async () => jest.advanceTimersByTime(time))
  openHero([{}, {}], [makeProduct({ id: 7 })])
  await wait(3900)
  expect(bar(1)).toBeSelected()
  await wait(500)
  expect(bar(2)).toBeSelected()
  await act(async () => navigationRef.navigate('Item', { productId: 7 }))
  await wait(9000)
  await act(async () => navigationRef.goBack())
  expect(bar(2)).toBeSelected()
})

it('stays while the phone reads it out', async () => {
  jest.mocked(AccessibilityInfo.isScreenReaderEnabled).mockResolvedValueOnce(true)
  openHero([{}, {}])
  await act(async () => jest.advanceTimersByTime(0))
  await act(async () => jest.advanceTimersByTime(9000))
  expect(bar(1)).toBeSelected()
})

it('takes away a combo whose time ran out on the screen', async () => {
  const at = (time: number) => new Date(Date.now() + time).toISOString()
  const oneTimeSchedule = { publishAt: at(-HOUR), expiresAt: at(HOUR) }
  const { actions, finger } = openHero(
    [{ type: 'MenuItem', productId: 7 }],
    [makeProduct({ id: 7, name: 'Box', oneTimeSchedule })],
  )
  expect(page('Box, an hour left')).toBeOnTheScreen()
  await act(async () => jest.advanceTimersByTime(HOUR))
  await finger.press(page('Box'))
  expect(actions).toContainEqual(expireComboFromHeroSection(7))
})
