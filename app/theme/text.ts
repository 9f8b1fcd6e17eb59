import type { TextStyle } from 'react-native'

// Faces are named here alone. Bold is a face of its own: beside a loaded face Android would take the phone's font.
const regular = { fontFamily: 'HelveticaNeue' }
const medium = { fontFamily: 'HelveticaNeue-Medium' }
const bold = { fontFamily: 'HelveticaNeue-Bold' }

/** What a text is for decides how it looks: `{ ...text.name, color: palette.maroon }`. */
export const text = {
  /** The time an order is ready, the title of a guide. */
  display: { ...bold, fontSize: 32 },
  /** PIN, order number, price on the dish's page. */
  figure: { ...bold, fontSize: 24 },
  /** Dish, branch, state of an order, title of a dialog. */
  headline: { ...bold, fontSize: 20 },
  /** Screen and sheet. */
  title: { ...medium, fontSize: 16, letterSpacing: 2, textAlign: 'center', textTransform: 'uppercase' },
  /** Buttons, names in rows, totals. */
  name: { ...medium, fontSize: 16 },
  /** Choices, links, typed words. */
  row: { ...regular, fontSize: 16 },
  /** Head of a block, labels of a ticket. */
  section: { ...medium, fontSize: 14, letterSpacing: 1.5, textTransform: 'uppercase' },
  /** Sentences, second lines. */
  body: { ...regular, fontSize: 14, lineHeight: 21 },
  /** Sentences that a screen says alone. */
  passage: { ...regular, fontSize: 16, lineHeight: 24 },
  /** Chips, tags, errors, opening times. */
  caption: { ...regular, fontSize: 12 },
  /** Above a field. */
  label: { ...medium, fontSize: 10, letterSpacing: 1 },
  /** The weight alone, where a screen gives a size of its own. */
  regular,
  medium,
  bold,
} as const satisfies Record<string, TextStyle>
