// Builds the minified bundles of the named platforms: node scripts/export.mjs web android ios
import { spawnSync } from 'node:child_process'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { installPackages, stop } from './ready.mjs'

installPackages()

for (const platform of process.argv.slice(2)) {
  const args = ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]
  const { status } = spawnSync(process.execPath, args, {
    stdio: 'inherit',
    env: { ENV_NAME: 'staging', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...process.env },
  })
  if (status !== 0) stop(`The ${platform} build failed.`)
  if (platform === 'web') compileWhileLoading('dist/web/_expo/static/js/web')
}

/** Has the browser compile the app beside the page while it arrives, not piece by piece at the first call of each function. */
function compileWhileLoading(folder) {
  for (const name of readdirSync(folder).filter(name => name.startsWith('index-'))) {
    const file = `${folder}/${name}`
    writeFileSync(file, `//# allFunctionsCalledOnLoad\n${readFileSync(file, 'utf8')}`)
  }
}
