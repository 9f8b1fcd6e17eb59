import { WebView } from 'react-native-webview'
import type { WebPageProps } from './WebPage.types'

/** A web page in the app, filling its place. */
export const WebPage = ({ title, source, onMessage, onLoad, style }: WebPageProps) => (
  <WebView
    accessibilityLabel={title}
    source={source}
    originWhitelist={['*']}
    // Banks' pages crash some Android phones when the graphics chip draws them.
    androidLayerType="software"
    onMessage={event => onMessage?.(event.nativeEvent.data)}
    onLoadEnd={() => onLoad?.()}
    style={style}
  />
)
