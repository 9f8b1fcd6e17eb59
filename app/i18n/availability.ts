import type { Translator } from './translate'

/** When a dish is sold, from the lines of its week; some never are. */
export const getScheduleText = (t: Translator, availability: string[]) =>
  availability[0] === t('homeScreen.menuAvailability.unavailable')
    ? t('homeScreen.menuAvailability.unavailableText')
    : t('homeScreen.menuAvailability.modalText', { timeRange: availability.join('\n') })
