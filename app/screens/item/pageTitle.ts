/** Tells a browser's screen reader which of the headings names the page. */
export const pageTitle = { accessibilityRole: 'header', 'aria-level': 1 } as const
