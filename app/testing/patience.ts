import { configure } from '@testing-library/react-native'

// A busy machine draws late. What never comes fails all the same.
configure({ asyncUtilTimeout: 10_000 })
