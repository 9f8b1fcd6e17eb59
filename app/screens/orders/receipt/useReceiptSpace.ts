import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { screenHeight } from '../../../utils/layoutSizes'
import { RECEIPT_REST } from './ReceiptPanel'

/** The resting receipt lies over the foot of a page that scrolls: how much of it, and the page's style. */
export function useReceiptSpace(restShare = RECEIPT_REST) {
  const covered = screenHeight * restShare + useSafeAreaInsets().bottom
  // A browser brings out from under it what gets the keyboard's focus; phones have no such rule.
  return { covered, page: { flex: 1, scrollPaddingBottom: covered } }
}
