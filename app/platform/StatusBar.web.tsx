import { useEffect } from 'react'
import type { StatusBarProps } from './StatusBar.types'

const backgrounds: { color: string }[] = []

/** Phones' browsers colour their bar by the page's theme colour. */
function paint() {
  const color = backgrounds.at(-1)?.color ?? '#ffffff'
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color)
}

export function StatusBar({ background }: StatusBarProps) {
  useEffect(() => {
    const own = { color: background }
    backgrounds.push(own)
    paint()
    return () => {
      backgrounds.splice(backgrounds.indexOf(own), 1)
      paint()
    }
  }, [background])
  return null
}
