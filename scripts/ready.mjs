// What both `npm start` and `npm test` need before they can begin, on a machine where nothing is set up yet.
import { spawnSync } from 'node:child_process'
import { existsSync, lstatSync, readFileSync } from 'node:fs'
import { createServer } from 'node:net'

/** @returns {never} */
export function stop(message) {
  console.error(`\n${message}\n`)
  process.exit(1)
}

function run(command, args, options = {}) {
  return spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options }).status === 0
}

/** Whether the packages are those of the lock file. Some are for other machines, and never there. */
function hasPackages() {
  const read = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {})
  const installed = read('node_modules/.package-lock.json')
  return Object.entries(read('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  )
}

export function installPackages() {
  if (Number(process.versions.node.split('.')[0]) < 20) {
    stop(`This project needs Node.js 20 or newer; this is ${process.version}.`)
  }
  if (hasPackages()) return
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) {
    stop('node_modules is a link, and its packages are not those of package-lock.json: install them where it leads.')
  }
  console.log('Installing the packages…')
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error'])) {
    stop('The packages could not be installed. Is the npm registry reachable?')
  }
}

/** The browser that the journeys run in: CHROMIUM, else one on the PATH, else the system's package where we may install it. */
export function findChromium() {
  const find = () =>
    [process.env.CHROMIUM, 'chromium', 'chromium-browser', 'google-chrome', 'chrome'].filter(Boolean).flatMap(name => {
      const found = spawnSync(process.platform === 'win32' ? 'where' : 'which', [name], { encoding: 'utf8' })
      return found.status === 0 ? [found.stdout.split('\n')[0].trim()] : []
    })[0]
  const here = find()
  if (here) return here
  if (process.getuid?.() === 0 && spawnSync('which', ['apt-get']).status === 0) {
    console.log('Installing Chromium…')
    const quiet = { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }, stdio: ['ignore', 'ignore', 'inherit'] }
    if (run('apt-get', ['update'], quiet) && run('apt-get', ['install', '-y', 'chromium'], quiet)) {
      const installed = find()
      if (installed) return installed
    }
  }
  return stop('The browser journeys need Chromium. Install it, or set CHROMIUM to the path of its program.')
}

/** A port that nobody uses now. `wanted` is taken when it is free. */
export function freePort(wanted = 0) {
  return new Promise((resolve, reject) => {
    const probe = createServer()
    probe.once('error', () => (wanted ? resolve(freePort()) : reject(new Error('No free port'))))
    probe.listen(wanted, '127.0.0.1', () => {
      const { port } = probe.address()
      probe.close(() => resolve(port))
    })
  })
}
