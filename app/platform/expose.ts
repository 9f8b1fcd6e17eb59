import { settings } from './settings'

declare global {
  var tarven: {
    store: { dispatch: (action: object) => void; getState: () => unknown }
    navigate: (route: string, params?: object) => void
  }
}

const shown: Record<string, unknown> = {}

/** Lets journeys in a real browser look into the app, at `tarven.<name>`. Never in production. */
export function expose(name: string, value: unknown) {
  if (settings.ENV_NAME === 'production') return
  shown[name] = value
  Object.assign(globalThis, { tarven: shown })
}
