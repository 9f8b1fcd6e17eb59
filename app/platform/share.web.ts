import { showDialog } from './dialogs'
import type { Shared } from './share.types'

/** The browser's own share sheet where it has one; else the text goes to the clipboard and the picture to the downloads. */
export async function share({ title, text, picture }: Shared) {
  const files = picture ? [await readPicture(picture)] : undefined
  const sheet = { title, text, files }
  if (navigator.canShare?.(sheet)) {
    return navigator.share(sheet).then(
      () => true,
      () => false,
    )
  }
  if (picture) download(picture)
  if (text) {
    await navigator.clipboard?.writeText(text).catch(() => undefined)
    await showDialog({ title, message: text, cancelable: true })
  }
  return true
}

async function readPicture(address: string) {
  const picture = await (await fetch(address)).blob()
  return new File([picture], 'tarven.png', { type: picture.type })
}

function download(address: string) {
  const link = document.createElement('a')
  link.href = address
  link.download = 'tarven.png'
  link.click()
}
