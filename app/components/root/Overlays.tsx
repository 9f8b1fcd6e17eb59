import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

/** What can stand above every screen. */
export const Overlays = () => (
  <>
    <ToastHost />
    <DialogHost />
  </>
)
