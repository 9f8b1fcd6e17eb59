/*
 * Serves the privacy policy as a small HTML page in the caller's language. The route takes the
 * locale of the request, picks the matching texts and direction from pages and fills them into one
 * template.
 */
import type { Api } from './requests'

/**
 * Needs an entry for each locale, since the route looks up c.var.locale without a fallback;
 * direction makes Arabic run from the right.
 */
const pages = {
  en: {
    direction: 'ltr',
    title: 'Privacy policy',
    paragraphs: [
      'We keep what we need to prepare and deliver your order: your name, your mobile number and your address.',
      'Your card details go straight to the bank. We never see or keep them.',
      'You can delete your account in the app at any time. Everything we know about you is then deleted as well.',
    ],
  },
  ar: {
    direction: 'rtl',
    title: 'سياسة الخصوصية',
    paragraphs: [
      'نحتفظ بما نحتاجه لتحضير طلبك وتوصيله: اسمك ورقم جوالك وعنوانك.',
      'تصل بيانات بطاقتك إلى البنك مباشرة، ولا نراها ولا نحتفظ بها.',
      'يمكنك حذف حسابك من التطبيق في أي وقت، فيُحذف معه كل ما نعرفه عنك.',
    ],
  },
}

export function privacyPolicy(api: Api) {
  api.get('/web/privacy_policy', c => {
    const { direction, title, paragraphs } = pages[c.var.locale]
    return c.html(`<!doctype html>
<html lang="${c.var.locale}" dir="${direction}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<body style="font: 16px/1.5 sans-serif; max-width: 40em; margin: 0 auto; padding: 4em 1em 2em">
<h1>${title}</h1>
${paragraphs.map(text => `<p>${text}</p>`).join('\n')}`)
  })
}
