import { Dimensions } from 'react-native'

/** Layouts shrink on short screens. Read once, when the app loads. */
export const devices = { smallDeviceHeight: Dimensions.get('window').height < 800 }
