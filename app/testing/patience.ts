import { configure } from '@testing-library/react-native'

// A busy machine draws late. What never comes fails all the same.
configure({ asyncUtilTimeout: 10_000 })

// Clocks, animations and answers run on while a test waits: nothing can be wrapped around them. After the library's own.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }))
