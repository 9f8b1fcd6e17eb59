import type * as en from '../en/ratings'

export const ratingsTexts: typeof en.ratingsTexts = {
  rating: {
    rateYourOrder: 'تقييم طلبك',
    howWasYourExperience: 'كيف كانت تجربتك؟',
    positive: 'جيدة',
    negative: 'ليست جيدة',
    postRating: {
      thankYou: 'شكرًا على تقييمك!',
      positive: 'يسعدنا أن تجربتك مع تارفن أعجبتك!',
      negative: 'نأسف لأن تجربتك مع تارفن لم تكن بالمستوى المطلوب، وسنعمل على ملاحظاتك لنخدمك بشكل أفضل.',
      contactCustomerSupport: 'التواصل مع خدمة العملاء',
      goBack: 'العودة إلى القائمة الرئيسية',
    },
  },
  feedback: {
    happyToHearIt: 'يسعدنا ذلك! ما الذي أعجبك؟',
    SorryToHearIt: 'نأسف لذلك! ما الذي لم يعجبك؟',
    ChooseAllThatApply: 'يمكن اختيار أكثر من إجابة (اختياري)',
    yourMessage: 'رسالتك',
    optional: '(اختياري)',
    anythingElseWeShouldKnow: 'هل لديك ملاحظات أخرى؟',
    addYourMessageHere: 'رسالتك هنا',
    warningMessage: 'الروابط غير مسموحة، مثل "https://www."',
  },
}
