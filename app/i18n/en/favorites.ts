export const favoritesTexts = {
  favoriteActions: {
    delete: 'Delete from favorites',
    rename: 'Rename favorite order',
    prompt: 'Are you sure you want to delete this favorite order?',
    promptTitle: 'Delete favorite order',
    ok: 'OK',
    cancel: 'Cancel',
  },
  favoritesScreen: {
    favorite: 'Favorite',
    combo: 'Combo',
    combos: 'Combos',
    addToBasket: 'Add to Basket',
    items: 'items',
    textMessageFavorite: 'It looks like you haven’t added any lists yet!',
    textMessageCombo: 'No items here',
    itemsLengthAndPrice: '{{itemsLength}} items  • ',
    errorTitle: 'Favorite list error',
    saveSuccess: 'Favorite list saved successfully',
    savedChanges: 'Changes saved',
    listRemoved: 'Favorite list removed',
  },
}
