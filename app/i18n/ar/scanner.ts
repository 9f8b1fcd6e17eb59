import type * as en from '../en/scanner'

export const scannerTexts: typeof en.scannerTexts = {
  cameraScreen: {
    featureAccess: {
      enableCameraToScan: 'يرجى تفعيل الكاميرا لاستخدام هذه الميزة.',
      enableLocationToUseFeature: 'يرجى تفعيل الموقع لاستخدام هذه الميزة.',
      cancelButton: 'إلغاء',
      grantCameraButton: 'السماح باستخدام الكاميرا',
      grantLocationButton: 'السماح بالوصول إلى الموقع',
    },
    scanQrCode: 'مسح رمز QR',
    qrCodeScan: 'مسح رمز QR',
    ScanningCode: 'جارٍ مسح الرمز...',
    invalidUrlWarning: 'لم نتعرف على رمز QR هذا',
    error: {
      cameraInitializationFailed: 'تعذّر تشغيل الكاميرا',
      cameraError: 'خطأ في الكاميرا',
      cameraErrorMessage: 'حدثت مشكلة في الكاميرا. يرجى المحاولة مرة أخرى.',
      retry: 'إعادة المحاولة',
      goBack: 'رجوع',
      checkPermissions: 'يرجى التأكد من السماح باستخدام الكاميرا والمحاولة مرة أخرى',
    },
  },
  inStoreOrderPopup: {
    locationFar: {
      title: 'خارج النطاق',
      body: 'هذه الخدمة متاحة داخل الفرع فقط.',
      close: 'إغلاق',
    },
    inStoreOrderDefinition: {
      title: 'الطلب الذاتي',
      body: 'الطلب الذاتي متاح داخل الفرع فقط. يرجى التأكد من وجودك في الفرع، وبالعافية!',
      close: 'بدء الطلب',
    },
    inStoreOrderUnavailable: {
      title: 'غير متاح',
      body: 'هذه الخدمة غير متاحة حاليًا، يرجى الطلب من الكاشير.',
      close: 'إغلاق',
    },
    closedBranch: {
      title: 'غير متاح',
      body: 'عذرًا، هذا الفرع مغلق حاليًا. ',
      close: 'إغلاق',
    },
  },
}
