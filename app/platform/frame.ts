/** Pages written for the app's web view post through this object. */
const bridge = '<script>window.ReactNativeWebView={postMessage:function(text){parent.postMessage(text,"*")}}</script>'

/** Behind the document's type, or the browser would draw the page by the rules of the nineties. */
export const addBridge = (html: string) => html.replace(/^(\s*<!doctype[^>]*>)?/i, `$1${bridge}`)

/** Any page can post to any other: only a text from this very frame counts. */
export const readFrameMessage = (event: Pick<MessageEvent<unknown>, 'source' | 'data'>, frame: Window | null) =>
  frame && event.source === frame && typeof event.data === 'string' ? event.data : undefined

/** A frame that shares our origin could reach into the app and its storage; a stranger's may keep its own. */
export const getSandbox = (uri?: string) => {
  const isStranger = uri !== undefined && new URL(uri, location.href).origin !== location.origin
  return ['allow-scripts', 'allow-forms', 'allow-popups', ...(isStranger ? ['allow-same-origin'] : [])].join(' ')
}
