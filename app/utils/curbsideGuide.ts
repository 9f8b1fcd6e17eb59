import type { TextKey } from '../i18n/translate'

type Step = { key: number; title: TextKey; text: TextKey; icon: string }

/** The guide to curbside pickup. `icon` is the name of the drawing. */
export const INSTRUCTIONS_STEPS = [
  {
    key: 1,
    title: 'curbsideScreen.guide.step1.title',
    text: 'curbsideScreen.guide.step1.description',
    icon: 'UtensilsCircleIcon',
  },
  {
    key: 2,
    title: 'curbsideScreen.guide.step2.title',
    text: 'curbsideScreen.guide.step2.description',
    icon: 'CarCircleIcon',
  },
  {
    key: 3,
    title: 'curbsideScreen.guide.step3.title',
    text: 'curbsideScreen.guide.step3.description',
    icon: 'CurbsideCircleIcon',
  },
] as const satisfies Step[]
