export type Shared = {
  title?: string
  text?: string
  /** The address of a picture on this device. */
  picture?: string
  /** iPhones pass on either a picture or a text: asked after the picture whether the text shall follow. */
  askForText?: () => Promise<boolean>
}
