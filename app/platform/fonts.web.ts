/** The page brings the fonts by its style sheet. */
export const useAppFonts = () => true
