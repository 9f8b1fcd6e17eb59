import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { doSetFeedbacks, setOrderRatingId } from '../../../state/ratings'
import { createSurroundings } from '../../../testing/surroundings'
import { Feedback } from './Feedback'

test('reasons are sent in their order, the message only while its chip is ticked', () => {
  const reasons = { positiveFeedbackOptions: ['Taste', 'Speed', 'Other'], negativeFeedbackOptions: [] }
  const { wrapper, actions, store } = createSurroundings('en', doSetFeedbacks(reasons))
  const onFeedbackSubmit = jest.fn()
  render(<Feedback orderId={9} rating={1} onFeedbackSubmit={onFeedbackSubmit} />, { wrapper })
  const press = (name: string) => fireEvent.press(screen.getByText(name))
  expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled()

  press('Other')
  fireEvent.changeText(screen.getByPlaceholderText('Add your message here'), 'See https://x.example now')
  expect(screen.getByDisplayValue('See [Link] now')).toBeVisible()
  press('Taste')
  // The thumb's review came while the customer was ticking.
  store.dispatch(setOrderRatingId(7))
  press('Submit')
  expect(actions.map(({ type }) => type)).toContain('ORDER_FEEDBACK_SUBMITTED')
  expect(actions.find(({ type }) => type === 'HANDLE_ADD_ORDER_FEEDBACK_ASYNC')).toMatchObject({
    payload: { orderId: 9, feedbackOption: [1, 3], orderRatingId: 7, otherFeedback: 'See [Link] now' },
  })
  expect(onFeedbackSubmit).toHaveBeenCalled()
})

test('reasons that come after a quick thumb can still be chosen', () => {
  const { wrapper, store } = createSurroundings()
  render(<Feedback orderId={9} rating={0} onFeedbackSubmit={jest.fn()} />, { wrapper })
  const tell = (...negativeFeedbackOptions: string[]) =>
    act(() => void store.dispatch(doSetFeedbacks({ positiveFeedbackOptions: [], negativeFeedbackOptions })))
  tell('Late', 'Cold')
  expect(screen.getByText('Late')).toBeOnTheScreen()
  tell('Wrong', 'Late')
  expect(screen.queryByText('Wrong')).toBeNull()
})
