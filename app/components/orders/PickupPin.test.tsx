import { render, screen } from '@testing-library/react-native'
import { createSurroundings } from '../../testing/surroundings'
import { PickupPin, PickupPinShort } from './PickupPin'

test.each([
  ['en', '0 4 8 3', '0483'],
  ['ar', '٠ ٤ ٨ ٣', '٠٤٨٣'],
] as const)('a PIN keeps its first zero and its order (%s)', (locale, boxes, line) => {
  const { wrapper } = createSurroundings(locale)
  render(
    <>
      <PickupPin pickupCode="0483" />
      <PickupPinShort pickupCode="0483" />
    </>,
    { wrapper },
  )
  expect(screen.getByRole('img')).toHaveAccessibleName(boxes)
  expect(screen.getByText(line, { exact: false })).toBeVisible()
})

test.each(['en', 'ar'] as const)('what is no digit leaves its box empty (%s)', locale => {
  const { wrapper } = createSurroundings(locale)
  render(<PickupPin pickupCode="A1" />, { wrapper })
  expect(screen.getByRole('img').children).toHaveLength(2)
  expect(screen.queryByText('A', { includeHiddenElements: true })).toBeNull()
})
