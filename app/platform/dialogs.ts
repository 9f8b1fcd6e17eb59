export type DialogButton = {
  text: string
  /** `cancel` steps back, `destructive` can't be undone. */
  style?: 'default' | 'cancel' | 'destructive'
  onPress?: () => void
}

export type Dialog = {
  title?: string
  message?: string
  /** Up to three, in reading order. None: one "OK". */
  buttons?: DialogButton[]
  /** Whether a press beside the dialog or the back button closes it. */
  cancelable?: boolean
  /** Takes the question back once nobody needs the answer. */
  signal?: AbortSignal
}

/** The answer to a dialog that was closed without a button, or taken back. */
export const DISMISSED = -1

type Question = Dialog & { id: number; resolve: (answer: number) => void }

let questions: Question[] = []
let lastId = 0
const listeners = new Set<() => void>()

function change(next: Question[]) {
  questions = next
  listeners.forEach(listener => listener())
}

/**
 * Asks the customer and gives the place of the pressed button, or `DISMISSED`. The question outlives the screen that
 * asked; a second one waits until the first is answered.
 */
export const showDialog = (dialog: Dialog) =>
  new Promise<number>(resolve => {
    const question = { ...dialog, id: ++lastId, resolve }
    change([...questions, question])
    dialog.signal?.addEventListener('abort', () => {
      change(questions.filter(other => other !== question))
      resolve(DISMISSED)
    })
  })

/** For the host that draws: the open question, and the answer to it. */
export const dialogs = {
  getCurrent: (): (Dialog & { id: number }) | undefined => questions[0],
  subscribe: (listener: () => void) => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  /** A second press on the same dialog does nothing. */
  answer(id: number, answer: number) {
    const question = questions[0]
    if (question?.id !== id) return
    change(questions.slice(1))
    question.resolve(answer)
    question.buttons?.[answer]?.onPress?.()
  },
}
