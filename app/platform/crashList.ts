import type { ComponentType } from 'react'
import { getCrashTrail } from './crashTrail'
import { expose } from './expose'

const KEPT = 50

/** What would have been sent, newest last. */
export const crashReports: ({ error: unknown } & ReturnType<typeof getCrashTrail>)[] = []
expose('crashReports', crashReports)

/** Reports to a list in memory, where nothing can or should be sent. */
export const crashList = {
  wrapApp: <Props extends Record<string, unknown>>(App: ComponentType<Props>) => App,
  reportError: (error: unknown) => {
    crashReports.push({ error, ...getCrashTrail() })
    if (crashReports.length > KEPT) crashReports.shift()
  },
  trackNavigation: (_container: unknown) => undefined as void,
}
