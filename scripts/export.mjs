// Builds the minified bundles of the named platforms: node scripts/export.mjs web android ios
import { spawnSync } from 'node:child_process'
import { installPackages, stop } from './ready.mjs'

installPackages()

for (const platform of process.argv.slice(2)) {
  const args = ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]
  const { status } = spawnSync(process.execPath, args, {
    stdio: 'inherit',
    env: {
      ...(!process.env.API_HOST && { ENV_NAME: 'staging' }),
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      ...process.env,
    },
  })
  if (status !== 0) stop(`The ${platform} build failed.`)
}
