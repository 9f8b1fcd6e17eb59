import type * as en from '../en/labels'

export const labelTexts: typeof en.labelTexts = {
  labels: {
    back: 'رجوع',
    close: 'إغلاق',
    loading: 'جارٍ التحميل',
    more: 'زيادة واحد',
    fewer: 'إنقاص واحد',
    profile: 'الملف الشخصي',
    country: 'اختيار الدولة',
    backToTop: 'العودة إلى الأعلى',
    categories: 'الفئات',
    loadMenu: 'تحميل القائمة مجددًا',
    offers: 'العروض',
    offer: 'العرض {{number}} من {{count}}',
    map: 'خريطة',
    satellite: 'عرض القمر الصناعي',
    myLocation: 'موقعي',
    details: 'التفاصيل',
    qrCode: 'رمز الاستجابة السريعة للطلب',
    whatsApp: 'مراسلة عبر واتساب',
    call: 'اتصال',
    groupOrder: 'طلب جماعي',
    codeDigit: 'الرقم {{number}} من الرمز',
  },
}
