import { KeyboardListener } from '../../platform/keyboard'
import { DialogHost } from './DialogHost'
import { ToastHost } from './ToastHost'

/** What can stand above every screen, and what they share that the first tiles don't need. */
export const Overlays = () => (
  <>
    <KeyboardListener />
    <ToastHost />
    <DialogHost />
  </>
)
