import type { Analytics, EventParameters } from './analytics.types'
import { expose } from './expose'

/** All that a phone would have sent in this run. */
export const sent = {
  events: [] as { name: string; parameters?: EventParameters }[],
  userId: null as string | null,
  userProperties: {} as Record<string, string>,
}
expose('analytics', sent)

const KEPT = 500

export const analytics: Analytics = {
  logEvent(name, parameters) {
    sent.events.push({ name, parameters })
    if (sent.events.length > KEPT) sent.events.shift()
  },
  setUserId: id => void (sent.userId = id),
  setUserProperties: properties => void Object.assign(sent.userProperties, properties),
}
