import type { CameraPermission } from './camera.types'

/** The scanner asks the browser itself, and without a camera it offers a field for the code. */
export const getCameraPermission = async (): Promise<CameraPermission> => 'granted'
export const requestCameraPermission = getCameraPermission
