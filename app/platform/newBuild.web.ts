/** A page that stays open across a new build asks for files which the server has no more. */
export async function hasNewBuild() {
  const own = document.querySelector('script[src*="/index-"]')?.getAttribute('src')
  if (!own) return false
  const page = await fetch('/', { cache: 'no-store' })
  return page.ok && !(await page.text()).includes(own)
}
