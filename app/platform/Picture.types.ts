export type PictureProps = {
  uri: string
  /** Stands on the first screen, and is loaded before others. */
  isUrgent?: boolean
  /** "cover" fills its place and loses the edges, "contain" shows the whole picture. */
  fit?: 'cover' | 'contain'
  testID?: string
}

/** As all that fades, in milliseconds. */
export const FADE = 160

const SHORTEST = 3000
const LONGEST = 60_000

/** How long a picture that has failed so many times waits before it is asked for again, in milliseconds. */
export const getPause = (failures: number) => Math.min(SHORTEST * 2 ** (failures - 1), LONGEST)
