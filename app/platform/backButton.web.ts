/** The browser's own back button goes through the navigation's history and can't be held back. */
export const onBackPress = (_handler: () => boolean) => () => undefined as void
