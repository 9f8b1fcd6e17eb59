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
    loadMenu: 'Load the menu again',
    offers: 'Offers',
    offer: 'Offer {{number}} of {{count}}',
    map: 'Map',
    satellite: 'Satellite view',
    myLocation: 'My location',
    details: 'Details',
    groupOrder: 'Group order',
  },
}
