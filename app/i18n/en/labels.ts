/** What a screen reader says of a control that shows no words. */
export const labelTexts = {
  labels: {
    back: 'Back',
    close: 'Close',
    loading: 'Loading',
    more: 'One more',
    fewer: 'One fewer',
    profile: 'Profile',
    country: 'Choose a country',
    backToTop: 'Back to the top',
    categories: 'Categories',
    offers: 'Offers',
    offer: 'Offer {{number}} of {{count}}',
  },
}
