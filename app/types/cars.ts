/** A car for curbside pickup. Some have no plate. `shape` goes out as a code and comes back as a label. */
export type Car = { id: number; plateNumber?: string; color: string; shape: string; saved: boolean }

/** What the customer enters about a car, as the server takes it: `shape` is the code of a body shape. */
export type CarDetails = Pick<Car, 'color' | 'saved'> & { plateNumber: string; shape: number }
