import type { CameraPermission } from './camera.types'

/** The scanner asks the browser itself. */
export const getCameraPermission = async (): Promise<CameraPermission> => 'granted'
export const requestCameraPermission = getCameraPermission
