import { format } from 'node:util'

// A warning fails the test that made it: among others a new one would be lost. A test that expects one takes it away, and
// looks at it: `const warn = jest.spyOn(console, 'warn').mockReturnValue()`, and at its end `warn.mockRestore()`.

/** What packages say that does no harm here, and that can't be mended here. */
const known = [
  // These routes carry a function. It would matter if the app saved them; state/journey.ts saves no such route.
  /^Non-serializable values were found.*\n(ScannerPermissions > params\.grantPermission|Account > params\.submitForm) /s,
]

const warnings: string[] = []

for (const kind of ['warn', 'error'] as const) {
  console[kind] = (...words: unknown[]) => {
    const text = format(...words)
    if (known.some(harmless => harmless.test(text))) return
    const way = new Error().stack?.split('\n').slice(2, 12).join('\n')
    warnings.push(`console.${kind}: ${text}\n${way}`)
  }
}

function failOnWarnings() {
  if (warnings.length > 0) throw new Error(warnings.splice(0).join('\n\n'))
}
afterEach(failOnWarnings)
// What comes after the last test belongs to none of them.
afterAll(failOnWarnings)
