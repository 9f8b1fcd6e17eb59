// The phones' module would also find out how numbers are written here, which holds up the browser's first screen.
const tags = typeof navigator === 'undefined' ? ['en'] : navigator.languages

export const getDeviceLanguages = () => tags.map(tag => tag.replace(/-.*/, ''))
export const getDeviceLocaleId = () => tags[0]
