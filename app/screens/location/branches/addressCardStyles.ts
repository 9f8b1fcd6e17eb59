import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'

export const useAddressCardStyles = createPaletteStyles(palette => ({
  card: { flexGrow: 1, overflow: 'hidden', borderRadius: 10 },
  closedCard: { backgroundColor: palette.cardBackgroundWhite },
  content: { flexGrow: 1, gap: 6, padding: 16 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...text.headline, flex: 1, color: palette.maroon },
  nameOnRed: { color: palette.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // The words behind the signs begin at one line.
  sign: { width: 20, alignItems: 'center' },
  city: { ...text.bold, flex: 1, fontSize: 14 },
  text: { ...text.caption, flexShrink: 1, color: palette.maroon },
  textOnRed: { color: palette.white },
  strong: text.bold,
  closed: { ...text.bold, fontSize: 14, color: palette.deepRed },
  order: { gap: 12, marginTop: 10 },
  busy: { flexGrow: 1, minHeight: 50, justifyContent: 'center' },
}))
