import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet, Text, type ViewStyle } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { createSurroundings } from '../../testing/surroundings'
import { PullUpPanel } from './PullUpPanel'

const layOut = (part: ReactTestInstance, height: number) =>
  fireEvent(part, 'layout', { nativeEvent: { layout: { height } } })

test('however long it is, its grip stays below the header of its screen', () => {
  render(
    <PullUpPanel label="Receipt" restHeight={100}>
      <Text>Dishes</Text>
    </PullUpPanel>,
    { wrapper: createSurroundings().wrapper },
  )
  const [panel] = screen.root.children as ReactTestInstance[]
  layOut(screen.root, 700)
  layOut(screen.getByText('Dishes', { includeHiddenElements: true }), 2000)
  expect((StyleSheet.flatten(panel?.props['style']) as ViewStyle).height).toBeLessThan(700)
})
