/** The one heading that names a screen. All others stand below it. */
export const pageTitle = { accessibilityRole: 'header', 'aria-level': 1 } as const
