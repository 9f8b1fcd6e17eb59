/** The server keeps no more for one customer. */
export const MAX_SAVED_CARS = 10
