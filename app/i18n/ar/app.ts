import type * as en from '../en/app'

export const appTexts: typeof en.appTexts = {
  generalErrors: {
    retry: 'إعادة المحاولة',
    somethingWentWrong: 'عذرًا، حدث خطأ. يرجى المحاولة لاحقًا.',
  },
  connectionErrorScreen: {
    internetUnavailable: 'لا يوجد اتصال بالإنترنت',
    connectToInternet: 'يرجى الاتصال بالإنترنت لاستخدام التطبيق',
    okButton: 'حسنًا',
  },
  versionUpgrade: {
    title: 'تحديث جديد لتطبيق تارفن',
    message: 'لتجربة أفضل، يرجى تحديث تطبيق تارفن إلى آخر إصدار.',
    alert: {
      upgradeRequired: 'التحديث مطلوب',
      upgradeRequiredMessage: {
        ios: 'سننقلك الآن إلى متجر App Store.',
        android: 'سننقلك الآن إلى متجر Google Play.',
      },
    },
    upgradeNow: 'التحديث الآن',
    ok: 'حسنًا',
  },
  appLinksVerificationContext: {
    title: 'تفعيل روابط تارفن',
    message: 'لتجربة أفضل، يرجى تفعيل فتح روابط تارفن في التطبيق.',
    ok: 'التفعيل الآن',
    cancel: 'لاحقًا',
  },
  privacyPolicyAndTerms: 'سياسة الخصوصية وشروط الاستخدام',
  submit: 'إرسال',
}
