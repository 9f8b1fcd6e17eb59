export type PictureProps = {
  uri: string
  /** Stands on the first screen, and is loaded before others. */
  isUrgent?: boolean
  testID?: string
}
