export const appTexts = {
  generalErrors: {
    retry: 'Retry',
    somethingWentWrong: 'Something went wrong. Please try again later.',
  },
  connectionErrorScreen: {
    internetUnavailable: 'Internet connection is not available',
    connectToInternet: 'Please connect to the Internet to use the app',
    okButton: 'OK',
  },
  versionUpgrade: {
    title: 'New TARVEN Update Available',
    message: 'For a better experience, please update TARVEN App to the latest version.',
    alert: {
      upgradeRequired: 'Upgrade Required',
      upgradeRequiredMessage: {
        ios: 'You will now be taken to the App Store.',
        android: 'You will now be taken to the Play Store.',
      },
    },
    upgradeNow: 'Upgrade Now',
    ok: 'OK',
  },
  appLinksVerificationContext: {
    title: 'Enable TARVEN link',
    message: 'To improve your experience, please enable TARVEN URL.',
    ok: 'Set up now',
    cancel: 'Maybe later',
  },
  privacyPolicyAndTerms: 'Privacy Policy and Terms of Use',
  submit: 'Submit',
}
