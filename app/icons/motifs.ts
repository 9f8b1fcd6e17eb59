// Shapes of the 24 grid that several drawings share.

export const FORK_AND_KNIFE =
  'M7.5 11.5v10M4 2.5V8a3.5 3.5 0 0 0 7 0V2.5M7.5 2.5V8M17.5 21.5v-19c-2.7 1.5-3.7 4.7-3.7 8.5v3.5h3.7'

/** From the side. */
export const CAR =
  'M3.3 16.5H3a1.8 1.8 0 0 1-1.8-1.8v-2A2.5 2.5 0 0 1 3 10.3l1.8-.5L6.5 6.5A2.8 2.8 0 0 1 9 5h4.3a3.3 3.3 0 0 1 2.6 1.2l2.8 3.6 2.3.6a2.5 2.5 0 0 1 1.8 2.4v1.9a1.8 1.8 0 0 1-1.8 1.8h-.3M8.7 16.5h6.6M4.8 9.8h13.9M11 5v4.8M8.7 16.5a2.7 2.7 0 1 1-5.4 0 2.7 2.7 0 0 1 5.4 0zM20.7 16.5a2.7 2.7 0 1 1-5.4 0 2.7 2.7 0 0 1 5.4 0z'

export const BAG =
  'M5.5 8h13l1.4 11.8a1.5 1.5 0 0 1-1.5 1.7H5.6a1.5 1.5 0 0 1-1.5-1.7zM8.5 11.5V6a3.5 3.5 0 0 1 7 0v5.5'

export const HEART = 'M12 20.5C8.5 18 3 13.8 3 9a4.9 4.9 0 0 1 9-2.7A4.9 4.9 0 0 1 21 9c0 4.8-5.5 9-9 11.5z'

// The last two stand on a ground of 30 x 30.

/** A card, and the time that its payment takes. */
export const CARD_AND_CLOCK =
  'M5 6.5h20a2 2 0 0 1 2 2v5M3 12h24M14 22.5H5a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2M7 17.5h5M27.5 21a6 6 0 1 1-12 0 6 6 0 0 1 12 0zM21.5 18v3l2 1.6'

/** A card, and its money on the way back. */
export const CARD_AND_RETURN =
  'M5 6.5h20a2 2 0 0 1 2 2v4M3 12h24M11.5 22.5H5a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2M19.5 15.5L15 19.7l4.5 4.2M15 19.7h8.2a3.6 3.6 0 0 1 0 7.2h-3'
