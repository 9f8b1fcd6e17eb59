/** The head of a member's basket reaches from edge to edge of the sheet. */
export const accordionRow = { minHeight: 70, paddingHorizontal: 20, borderWidth: 0 } as const
