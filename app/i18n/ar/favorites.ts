import type * as en from '../en/favorites'

export const favoritesTexts: typeof en.favoritesTexts = {
  favoriteActions: {
    delete: 'حذف من المفضلة',
    rename: 'تغيير اسم الطلب المفضل',
    prompt: 'هل نحذف هذا الطلب من المفضلة؟',
    promptTitle: 'حذف الطلب المفضل',
    ok: 'حسنًا',
    cancel: 'إلغاء',
  },
  favoritesScreen: {
    favorite: 'المفضلة',
    combo: 'كومبو',
    combos: 'الكومبو',
    addToBasket: 'إضافة إلى السلة',
    // After any number.
    items: 'من الأصناف',
    textMessageFavorite: 'لا توجد قوائم مفضلة بعد!',
    textMessageCombo: 'لا يوجد شيء هنا',
    itemsLengthAndPrice: 'الأصناف: {{itemsLength}}  • ',
    errorTitle: 'خطأ في القائمة المفضلة',
    saveSuccess: 'تم حفظ القائمة المفضلة',
    savedChanges: 'تم حفظ التغييرات',
    listRemoved: 'تم حذف القائمة المفضلة',
  },
}
