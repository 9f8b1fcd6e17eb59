import { useId } from 'react'
import { StyleSheet } from 'react-native'
import { Circle, ClipPath, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { Drawing, type DrawingProps } from './Drawing'

/** From the CC0 collection of Gil Barbara. */
export const ApplePayIcon = () => (
  <Drawing box={[45, 15]} viewBox="0 0 512 211" fill="#000">
    <Path d="M93.6 27.1c-6 7.1-15.6 12.7-25.2 11.9c-1.2-9.6 3.5-19.8 9-26.1C83.4 5.6 93.9.4 102.4 0c1 10-2.9 19.8-8.8 27.1m8.7 13.8c-13.9-.8-25.8 7.9-32.4 7.9c-6.7 0-16.8-7.5-27.8-7.3c-14.3.2-27.6 8.3-34.9 21.2c-15 25.8-3.9 64 10.6 85c7.1 10.4 15.6 21.8 26.8 21.4c10.6-.4 14.8-6.9 27.6-6.9c12.9 0 16.6 6.9 27.8 6.7c11.6-.2 18.9-10.4 26-20.8c8.1-11.8 11.4-23.3 11.6-23.9c-.2-.2-22.4-8.7-22.6-34.3c-.2-21.4 17.5-31.6 18.3-32.2c-10-14.8-25.6-16.4-31-16.8m80.3-29V167.8h24.2v-53.3h33.5c30.6 0 52.1-21 52.1-51.4c0-30.4-21.1-51.2-51.3-51.2zm24.2 20.4h27.9c21 0 33 11.2 33 30.9s-12 31-33.1 31h-27.8zM336.6 169c15.2 0 29.3-7.7 35.7-19.9h.5v18.7h22.4V90.2c0-22.5-18-37-45.7-37c-25.7 0-44.7 14.7-45.4 34.9h21.8c1.8-9.6 10.7-15.9 22.9-15.9c14.8 0 23.1 6.9 23.1 19.6v8.6l-30.2 1.8c-28.1 1.7-43.3 13.2-43.3 33.2c0 20.2 15.7 33.6 38.2 33.6m6.5-18.5c-12.9 0-21.1-6.2-21.1-15.7c0-9.8 7.9-15.5 23-16.4l26.9-1.7v8.8c0 14.6-12.4 25-28.8 25m82 59.7c23.6 0 34.7-9 44.4-36.3L512 54.7h-24.6l-28.5 92.1h-.5l-28.5-92.1h-25.3l41 113.5l-2.2 6.9c-3.7 11.7-9.7 16.2-20.4 16.2c-1.9 0-5.6-.2-7.1-.4v18.7c1.4.4 7.4.6 9.2.6" />
  </Drawing>
)

// Each drawing names its gradient anew: a browser takes the first of that name on the page, and where this one's screen
// is covered by another it paints nothing.

/** A new card. */
export function CardIcon() {
  const face = useId()
  return (
    <Drawing box={[35, 50]} strokeWidth={1}>
      <Defs>
        <LinearGradient id={face} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#fff" />
          <Stop offset={1} stopColor="#F4F4F4" />
        </LinearGradient>
      </Defs>
      <Rect x={1} y={13} width={33} height={22} rx={3} fill={`url(#${face})`} stroke="#000" />
      <Path d="M1 18h33v4.5H1z" fill="#000C2B" fillOpacity={0.3} />
      <Path d="M5.5 27h8M5.5 30.5h5" stroke="#000C2B" strokeOpacity={0.3} strokeWidth={1.5} />
      <Circle cx={27} cy={35} r={6.5} fill="#fff" stroke="#AFB3BC" />
      <Path d="M27 32v6M24 35h6" stroke="#000C2B" strokeWidth={1.5} />
    </Drawing>
  )
}

/** The wordmark of the wallet. */
export const StcPayIcon = () => (
  <Drawing box={[43, 14]} width={50} height={20} strokeWidth={1.7}>
    <Path
      stroke="#4F008C"
      d="M5.6 5c-.4-.7-1.2-1-2.1-1-1.1 0-1.9.6-1.9 1.4 0 2 4.2 1 4.2 3.1C5.8 9.4 4.9 10 3.7 10c-1 0-1.9-.4-2.3-1.2M8.9 1.8v6.5A1.7 1.7 0 0 0 10.6 10h.5M7.4 4.2h3.7M18 5.2a3 3 0 1 0 0 3.6"
    />
    <Path
      stroke="#03BB86"
      d="M21.5 4v9M21.5 7a3 3 0 1 1 6 0 3 3 0 1 1-6 0M30.5 7a3 3 0 1 1 6 0 3 3 0 1 1-6 0M36.5 4v6M39 4l1.9 5.5M42.1 4l-2.2 6.5c-.5 1.5-1 2.1-2.2 2.1"
    />
  </Drawing>
)

/** Lies behind the small white words of its button. */
export function StcPayPaymentBG() {
  const { deepRed, maroonGradient } = useColors()
  const face = useId()
  const button = useId()
  return (
    <Drawing box={[87, 45]} width="100%" height="100%" preserveAspectRatio="none">
      <Defs>
        <LinearGradient id={face} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor={deepRed} />
          <Stop offset={1} stopColor={maroonGradient} />
        </LinearGradient>
        <ClipPath id={button}>
          <Rect width={87} height={45} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${button})`}>
        <Rect width={87} height={45} fill={`url(#${face})`} />
        <Circle cx={91} cy={60} r={60} fill={deepRed} />
      </G>
    </Drawing>
  )
}

/** The face of a saved card, behind the content of its tile. */
function CardFace({ children, fill }: Pick<DrawingProps, 'children' | 'fill'>) {
  const card = useId()
  return (
    <Drawing box={[87, 95]} style={savedCardsStyles.behind}>
      <Defs>
        <ClipPath id={card}>
          <Rect width={87} height={95} rx={11} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${card})`}>
        <Rect width={87} height={95} fill={fill} />
        {children}
      </G>
    </Drawing>
  )
}

export function SavedCards1() {
  const { deepRed, maroonGradient } = useColors()
  return (
    <CardFace fill={deepRed}>
      <Circle cx={82} cy={92} r={60} fill={maroonGradient} />
    </CardFace>
  )
}

export function SavedCards2() {
  const { deepRed, maroonGradient } = useColors()
  const gradient = useId()
  return (
    <CardFace fill={`url(#${gradient})`}>
      <Defs>
        <LinearGradient id={gradient} x1={0} y1={0} x2={1} y2={1}>
          <Stop offset={0} stopColor={maroonGradient} />
          <Stop offset={1} stopColor={deepRed} />
        </LinearGradient>
      </Defs>
      <Rect x={40} y={38} width={70} height={70} rx={18} transform="rotate(45 75 73)" fill={maroonGradient} />
    </CardFace>
  )
}

export function SavedCards3() {
  const { deepRed, maroonGradient } = useColors()
  return (
    <CardFace fill={deepRed}>
      <Rect x={-42} y={28} width={100} height={100} rx={24} transform="rotate(45 8 78)" fill={maroonGradient} />
    </CardFace>
  )
}

const savedCardsStyles = StyleSheet.create({ behind: { position: 'absolute', top: 0, start: 0 } })
