export type Shared = {
  title?: string
  text?: string
  /** The address of a picture on this device. */
  picture?: string
}
