import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { coverSteps } from './browserBack'
import { addBridge, getSandbox, readFrameMessage } from './frame'
import type { WebPageProps } from './WebPage.types'

export function WebPage({ title, source, onMessage, onLoad, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const hasLoaded = useRef(false)

  useEffect(() => {
    const hear = (event: MessageEvent<unknown>) => {
      const text = readFrameMessage(event, frame.current?.contentWindow ?? null)
      if (text !== undefined) onMessage?.(text)
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [onMessage])

  const content = 'html' in source ? { srcDoc: addBridge(source.html) } : { src: source.uri }
  return (
    <View style={[styles.page, style]}>
      <iframe
        ref={frame}
        title={title}
        sandbox={getSandbox(content.src)}
        {...content}
        onLoad={() => {
          if (hasLoaded.current) coverSteps()
          hasLoaded.current = true
          onLoad?.()
        }}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
