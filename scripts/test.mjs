// Everything that must be right before a change may land. Stops at the first step that fails.
import { spawnSync } from 'node:child_process'
import { findChromium, freePort, installPackages, stop } from './ready.mjs'

installPackages()
/**
 * Looked for before the checks, so that a machine without a browser stops here and not after five
 * steps.
 */
const chromium = findChromium()

/**
 * Waits for the child to end. One killed by a signal has status null, which counts as failed too.
 */
function step(name, args, env = {}) {
  console.log(`\n— ${name}`)
  const { status } = spawnSync(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...env } })
  if (status !== 0) stop(`Failed: ${name}`)
}

const tool = path => `node_modules/${path}`
step('Types', [tool('typescript/bin/tsc'), '--noEmit'])
step('Lint', [tool('eslint/bin/eslint.js'), '.', '--max-warnings', '0', '--cache', '--cache-location', '.cache/eslint'])
step('Format', [tool('prettier/bin/prettier.cjs'), '--check', '.', '--log-level', 'warn'])
step('Unit tests', [tool('jest/bin/jest.js')])
step('The app for the journeys', ['scripts/export.mjs', 'web'])
// With no wanted port the system picks one, so a running practice server is not in the way.
step('Browser journeys', [tool('@playwright/test/cli.js'), 'test'], {
  CHROMIUM: chromium,
  PORT: String(await freePort()),
})
console.log('\nAll good.')
