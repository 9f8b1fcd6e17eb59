import { doSetFeedbacks, feedbacks, setOrderRatingId } from './ratings'

test('new reasons are numbered from one and drop the review of the last order', () => {
  const rated = feedbacks(undefined, setOrderRatingId(5))
  const options = { positiveFeedbackOptions: ['Fast', 'Fresh'], negativeFeedbackOptions: [] }
  expect(feedbacks(rated, doSetFeedbacks(options))).toEqual({
    positiveFeedbackOptions: [
      { id: 1, label: 'Fast', checked: false },
      { id: 2, label: 'Fresh', checked: false },
    ],
    negativeFeedbackOptions: [],
  })
})
