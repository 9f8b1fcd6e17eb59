/** The tabs of the list of favourites. */
export const ViewAllOption = { FAVORITE: 'favorite', COMBO: 'combo' } as const
