import type * as en from '../en/cars'

export const carsTexts: typeof en.carsTexts = {
  curbsideScreen: {
    addCarScreen: {
      saveCar: 'حفظ السيارة',
      saveChanges: 'حفظ التغييرات',
      deleteModal: {
        cancel: 'إلغاء',
        delete: 'حذف',
        title: 'حذف السيارة المحفوظة؟',
        text: 'ستُحذف «{{car}}» من سياراتك المحفوظة، ولاستخدامها لاحقًا تلزم إضافتها من جديد',
      },
      deleteCar: 'حذف هذه السيارة',
      carPlate: 'رقم لوحة السيارة',
      carColor: 'لون السيارة',
      continue: 'متابعة',
      addCar: 'إضافة سيارة',
      chooseCar: 'اختيار هذه السيارة',
      noCars: 'لا توجد سيارات محفوظة',
      selectCar: 'اختيار شكل سيارتك',
      doYouWantToSave: 'حفظ هذه السيارة؟',
      color: 'اللون: ',
      warningMessages: {
        carShape: '* يرجى اختيار شكل السيارة',
        carColor: '* يرجى اختيار لون السيارة',
        carPlate: '* يرجى إدخال رقم لوحة السيارة',
        maxCarNumber: '* وصلت إلى الحد الأقصى من السيارات المحفوظة',
      },
      skip: 'الاستلام من داخل الفرع',
    },
    colors: {
      more: 'المزيد',
      red: 'أحمر',
      gray: 'رمادي',
      silver: 'فضي',
      black: 'أسود',
      white: 'أبيض',
      blue: 'أزرق',
      brown: 'بني',
      green: 'أخضر',
      yellow: 'أصفر',
      purple: 'بنفسجي',
    },
    savedCars: 'السيارات المحفوظة',
    addCar: 'إضافة سيارة',
    carsList: 'السيارات المحفوظة',
    guide: {
      title: 'خدمة الاستلام من السيارة',
      text: 'يرجى إيقاف سيارتك بأمان قبل الطلب.',
      step1: {
        title: 'إرسال الطلب',
        description: 'اختيار الفرع والأصناف، ثم إضافة بيانات سيارتك',
      },
      step2: {
        title: 'الانتظار في سيارتك',
        description: 'نحضّر طلبك وأنت في سيارتك.',
      },
      step3: {
        title: 'استلام طلبك',
        description: 'عندما يصلك إشعار من تطبيق تارفن، يرجى الاقتراب من منطقة الخدمة.',
      },
      next: 'التالي',
      helpUsFindYou: 'لنصل إليك بسهولة، يرجى تشغيل الأضواء التحذيرية.',
    },
  },
}
