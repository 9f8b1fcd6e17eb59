// "POST /baskets" means that call in either version of the ordering server, "POST v2 /orders" only the second one.
// A star fits any text: "PUT *session*".
export function matches(pattern: string, method: string, path: string) {
  const [, version, short] = path.match(/^\/api\/(v\d)(\/.*)$/) ?? []
  const names = [`${method} ${path}`, `${method} ${short}`, `${method} ${version} ${short}`]
  const text = pattern.split('*').map(part => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
  const form = new RegExp(`^${text.join('.*')}$`)
  return names.some(name => form.test(name))
}
