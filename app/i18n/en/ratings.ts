export const ratingsTexts = {
  rating: {
    rateYourOrder: 'Rate your order',
    howWasYourExperience: 'How was your experience?',
    positive: 'Good',
    negative: 'Not so good',
    postRating: {
      thankYou: 'Thank you for your feedback!',
      positive: 'We are glad you are enjoying your Tarven experience!',
      negative:
        'We are sorry to hear that you did not enjoy your Tarven experience but rest assured that we will work hard to address your feedback.',
      contactCustomerSupport: 'Contact customer service',
      goBack: 'Back to main menu',
    },
  },
  feedback: {
    happyToHearIt: 'Happy to hear it! Can you tell us why?',
    SorryToHearIt: 'Sorry to hear it! Can you tell us why?',
    ChooseAllThatApply: 'Choose all that apply (optional)',
    yourMessage: 'Your Message',
    optional: '(OPTIONAL)',
    anythingElseWeShouldKnow: 'Anything else we should know?',
    addYourMessageHere: 'Add your message here',
    warningMessage: 'URLs are not acceptable e.g "https://www."',
  },
}
