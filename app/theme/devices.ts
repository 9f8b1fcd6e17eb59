import { screenHeight } from '../utils/layoutSizes'

/** Layouts shrink on short screens. */
export const devices = { smallDeviceHeight: screenHeight < 800 }
