/** Windows has no flags among its signs: two letters would stand there, elsewhere two empty boxes. */
function canDrawFlags() {
  const canvas = document.createElement('canvas').getContext('2d')
  if (!canvas) return false
  canvas.font = '16px sans-serif'
  const getWidth = (text: string) => canvas.measureText(text).width
  // As one sign a flag is narrower than its two letters.
  return getWidth('🇸🇦') < getWidth('🇸') + getWidth('🇦')
}

export const drawsFlags = typeof document === 'object' && canDrawFlags()
