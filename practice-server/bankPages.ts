/*
 * Serves the page on which the bank asks its customer, takes the decision, and tells the app how
 * the payment ended. The page's script posts isConfirmed to the result route, settle decides
 * whether the session is paid, and then one of two fixed words goes to the web view or the parent
 * frame. When the card, the world's setting or a closed session leaves nothing to ask, the page
 * presses for itself on loading.
 */
import { z } from 'zod'
import type { Names } from '../app/types/languages'
import { behaviourOf } from './cardTokens'
import { countries } from './countries'
import { originOf, readBody, type Api, type Call } from './requests'
import { findSession, settle } from './sessions'
import { say, type StoredSession } from './world'

/** The app reads the page's one message word for word. */
const SUCCESS = '3DS_PROCESS_SUCCESS'
const FAIL = '3DS_PROCESS_FAIL'
/** In a phone's web view, or in a frame of the browser. */
const tell =
  "const tell = text => (window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(text) : window.parent.postMessage(text, '*'))"

const texts = {
  title: { en: 'Confirm your payment', ar: 'تأكيد الدفع' },
  shop: { en: 'Shop', ar: 'المتجر' },
  amount: { en: 'Amount', ar: 'المبلغ' },
  card: { en: 'Card', ar: 'البطاقة' },
  confirm: { en: 'Confirm payment', ar: 'تأكيد الدفع' },
  refuse: { en: 'Refuse', ar: 'رفض' },
  note: { en: 'Practice Bank: no money moves.', ar: 'بنك تجريبي: لا يتم خصم أي مبلغ.' },
} satisfies Record<string, Names>

/**
 * Amounts are whole numbers of the smallest unit. With 2 decimals 2700 becomes 27.00; the same
 * count serves as divisor and as the number of digits shown.
 */
function amountOf({ amount, country }: StoredSession) {
  const { currency, decimals } = countries[country]
  return `${(amount / 10 ** decimals).toFixed(decimals)} ${currency}`
}

/**
 * The payment module redirects to this address and the page posts its result below it, so the two
 * must stay the same.
 */
export const pageAddress = (c: Call, session: StoredSession) => `${originOf(c)}/pages/${encodeURIComponent(session.id)}`

/** What the page does without a press: true confirms, false refuses. */
function pressedAlready(c: Call, session: StoredSession) {
  const { bankPage } = c.var.world.settings
  const behaviour = behaviourOf(session.card)
  // The order of these checks matters. A closed session repeats its outcome whatever has been
  // switched since, then the card decides, and only an ordinary card gets as far as the world's
  // setting.
  if (session.state !== 'open') return session.state === 'paid'
  if (behaviour !== 'asks') return behaviour === 'needsNoPage'
  // undefined means that nobody has pressed yet, so callers must tell it apart from false. A
  // setting other than 'ask', 'silent' or 'success' refuses.
  return bankPage === 'ask' || bankPage === 'silent' ? undefined : bankPage === 'success'
}

const style = `
  body { margin: 0; padding: 0 1rem; font: 16px/1.5 system-ui, sans-serif; color: #1d2733; background: #eef2f6 }
  main { max-width: 22rem; margin: 2rem auto; padding: 1.5rem; background: #fff; border-radius: 1rem; box-shadow: 0 2px 12px #1d273322 }
  h1 { margin: 0 0 1rem; font-size: 1.375rem }
  dl { display: grid; grid-template-columns: auto 1fr; gap: .5rem 1.5rem; margin: 0 0 1.5rem }
  dt, small { color: #5b6775 }
  dd { margin: 0; text-align: end; font-weight: 600 }
  button { display: block; width: 100%; min-height: 3rem; margin-bottom: .75rem; border: 1px solid #17508f; border-radius: .5rem; font: inherit; font-weight: 600; color: #17508f; background: #fff }
  button:first-of-type { color: #fff; background: #17508f }
  button:disabled { opacity: .5 }
`

/**
 * The bank asks its customer. A press first reaches the server, so that the payment counts before the app hears of it.
 * Handed over as text the page has no address of its own: every address in it is absolute.
 */
export function bankPage(c: Call, session: StoredSession) {
  const { locale, world } = c.var
  const pressed = pressedAlready(c, session)
  // Silence goes before a press in the script: the buttons are disabled and the app hears nothing,
  // even if the session is already settled.
  const isSilent = world.settings.bankPage === 'silent'
  // The card row is left out when the session has no card; otherwise 4111111111111111 shows as
  // •••• 1111.
  const rows = [
    [texts.shop, 'TARVEN'],
    [texts.amount, amountOf(session)],
    ...(session.card ? [[texts.card, `•••• ${session.card.number.slice(-4)}`] as const] : []),
  ] as const
  // The script disables both buttons while a result is on its way, so that a second press can't
  // send another, and enables them again if the request fails or its answer is no JSON. A JSON
  // refusal has no isPaid and is therefore told as a failure. The bdi elements keep amounts and
  // digits in order on the Arabic page.
  return `<!doctype html>
<html lang="${locale}" dir="${locale === 'ar' ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${say(texts.title, locale)}</title>
<style>${style}</style>
<main>
  <h1>${say(texts.title, locale)}</h1>
  <dl>${rows.map(([name, value]) => `<dt>${say(name, locale)}</dt><dd><bdi dir="ltr">${value}</bdi></dd>`).join('')}</dl>
  <button onclick="press(true)">${say(texts.confirm, locale)}</button>
  <button onclick="press(false)">${say(texts.refuse, locale)}</button>
  <small>${say(texts.note, locale)}</small>
</main>
<script>
${tell}
const buttons = [...document.querySelectorAll('button')]
const able = isAble => buttons.forEach(button => (button.disabled = !isAble))
async function press(isConfirmed) {
  able(false)
  try {
    const answer = await fetch('${pageAddress(c, session)}/result', {
      method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify({ isConfirmed }),
    })
    const { isPaid } = await answer.json()
    tell(isPaid ? '${SUCCESS}' : '${FAIL}')
  } catch {
    able(true)
  }
}
${isSilent ? 'able(false)' : pressed === undefined ? '' : `press(${pressed})`}
</script>
</html>`
}

const result = z.object({ isConfirmed: z.boolean() })

export function bankPages(app: Api) {
  app.get('/pages/:id', c => c.html(bankPage(c, findSession(c, c.req.param('id')))))

  app.post('/pages/:id/result', c => {
    const session = findSession(c, c.req.param('id'))
    // The answer is what settle returns, not the wish that came in, so the page can't report a
    // payment that didn't count.
    return c.json({ isPaid: settle(c.var.world, session, readBody(c, result).isConfirmed) })
  })
}

/** Where the app looks up a payment that needed no page of the bank. */
export function paymentStatus(api: Api) {
  api.get('/v1/payment/status', c => {
    // Read once, when the page is made: a session that is still open is told as a failure, and the
    // page doesn't look again.
    const { state } = findSession(c, c.req.query('id'))
    return c.html(`<!doctype html>
<meta charset="utf-8">
<script>
${tell}
setTimeout(() => tell('${state === 'paid' ? SUCCESS : FAIL}'), 300)
</script>`)
  })
}
