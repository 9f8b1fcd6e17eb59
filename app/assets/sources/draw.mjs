// Draws the pictures of the app from the files beside this one: node app/assets/sources/draw.mjs [name ...]
import { execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { chromium } from '@playwright/test'

const sources = import.meta.dirname
const wanted = process.argv.slice(2)
const files = readdirSync(sources, { recursive: true })
  .filter(file => file.endsWith('.svg'))
  .filter(file => wanted.length === 0 || wanted.includes(basename(file, '.svg')))

const browser = await chromium.launch({
  executablePath: execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim(),
})
const page = await browser.newPage()
for (const file of files) {
  const svg = readFileSync(join(sources, file), 'utf8')
  const [width, height] = ['width', 'height'].map(side => Number(new RegExp(`<svg[^>]* ${side}="(\\d+)"`).exec(svg)[1]))
  await page.setViewportSize({ width, height })
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${svg}`)
  const name = basename(file, '.svg')
  const path = join(sources, '..', dirname(file), name.endsWith('.jpg') ? name : `${name}.png`)
  mkdirSync(dirname(path), { recursive: true })
  await page.screenshot({ path, omitBackground: true })
}
await browser.close()
console.log(`${files.length} pictures drawn`)
