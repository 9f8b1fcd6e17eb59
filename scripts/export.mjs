// Builds the minified bundles of the named platforms: node scripts/export.mjs web android ios
import { spawnSync } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { installPackages, stop } from './ready.mjs'

installPackages()

for (const platform of process.argv.slice(2)) {
  const args = ['node_modules/expo/bin/cli', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]
  const { status } = spawnSync(process.execPath, args, {
    stdio: 'inherit',
    env: { ENV_NAME: 'staging', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...process.env },
  })
  if (status !== 0) stop(`The ${platform} build failed.`)
  if (platform === 'web') loadSharedCodeLate('dist/web/index.html')
}

/**
 * What several later screens share has a file of its own, and the bundler has the page load it before the first screen,
 * which needs nothing of it. Here it comes with the first of those screens.
 */
function loadSharedCodeLate(file) {
  const page = readFileSync(file, 'utf8')
  const [tag, address] = /<script src="([^"]+__common[^"]+)" defer><\/script>/.exec(page) ?? []
  if (!tag) stop(`${file} names the shared code in another way than before: the app would load all of it at the start.`)
  const waitForIt = `<script>
      ;(function (load) {
        Object.defineProperty(window, '__loadBundleAsync', {
          get: function () {
            return (
              load &&
              function (path) {
                return load('${address}').then(function () {
                  return load(path)
                })
              }
            )
          },
          set: function (given) {
            load = given
          },
        })
      })()
    </script>`
  writeFileSync(file, page.replace(tag, waitForIt))
}
