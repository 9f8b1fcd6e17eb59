import { runInThisContext } from 'node:vm'

// Tests get a copy of the environment; clocks read the real one.
const { env } = runInThisContext('process') as NodeJS.Process
const home = env['TZ']

/** Takes the phone to another time zone, without one back home. */
export function setTimeZone(zone = home) {
  if (zone === undefined) delete env['TZ']
  else env['TZ'] = zone
}
