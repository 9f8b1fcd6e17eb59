import type { Translator } from '../../i18n/translate'
import { share } from '../../platform/share'
import { DEEP_LINK_HOST } from '../../utils/webLinks'

export const getMessage = (text: string, link: string) => `${text}\n${link}`

/** Invites others to a group order. It ends when the share sheet has closed. */
export const shareGroupOrderAsync = (hostName: string, translate: Translator, nonSequentialId: string) =>
  share({
    title: translate('homeScreen.tarvenGroupOrder'),
    text: getMessage(
      translate('homeScreen.groupOrderMessage', { hostName }),
      `${DEEP_LINK_HOST}${nonSequentialId}/${encodeURIComponent(hostName)}`,
    ),
  })
