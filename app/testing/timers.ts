// A save that is due in a second, an answer that is remembered for minutes: what is left when the tests of a file are over
// must not hold their process open.
for (const name of ['setTimeout', 'setInterval'] as const) {
  const begin = globalThis[name] as typeof setTimeout
  Object.assign(globalThis, { [name]: (...given: Parameters<typeof setTimeout>) => begin(...given).unref() })
}
