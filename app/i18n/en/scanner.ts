export const scannerTexts = {
  cameraScreen: {
    featureAccess: {
      enableCameraToScan: 'Enable camera to use this feature.',
      enableLocationToUseFeature: 'Enable location to use this feature.',
      cancelButton: 'Cancel',
      grantCameraButton: 'Grant camera access',
      grantLocationButton: 'Grant location access',
    },
    scanQrCode: 'scan QR code',
    qrCodeScan: 'QR code scan',
    ScanningCode: 'Scanning code...',
    invalidUrlWarning: 'We cannot identify this QR code',
    error: {
      cameraInitializationFailed: 'Camera initialization failed',
      cameraError: 'Camera Error',
      cameraErrorMessage: 'There was a problem with the camera. Please try again.',
      retry: 'Retry',
      goBack: 'Go Back',
      checkPermissions: 'Please check camera permissions and try again',
    },
  },
  inStoreOrderPopup: {
    locationFar: {
      title: 'Out of reach',
      body: 'This service is active inside the restaurant only.',
      close: 'Close',
    },
    inStoreOrderDefinition: {
      title: 'Self-Ordering',
      body: 'Self-Ordering is exclusively available when you are in the store. Make sure you are in store for a seamless experience. Enjoy!',
      close: 'Start your order',
    },
    inStoreOrderUnavailable: {
      title: 'Unavailable',
      body: 'This service is currently unavailable, please place your order at the cashier.',
      close: 'Close',
    },
    closedBranch: {
      title: 'Unavailable',
      body: 'Sorry, this branch is currently closed. ',
      close: 'Close',
    },
  },
}
