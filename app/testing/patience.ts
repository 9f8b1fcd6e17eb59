import { cleanupAsync, configure } from '@testing-library/react-native/pure'

// A busy machine draws late. What never comes fails all the same.
configure({ asyncUtilTimeout: 10_000 })

// At once: the library waits a moment first, in which a clock or a late answer would draw the screens again.
afterEach(cleanupAsync)
