export type PictureProps = {
  uri: string
  /** Stands on the first screen, and is loaded before others. */
  isUrgent?: boolean
  /** "cover" fills its place and loses the edges, "contain" shows the whole picture. */
  fit?: 'cover' | 'contain'
  testID?: string
}
