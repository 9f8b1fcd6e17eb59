import { call } from 'typed-redux-saga'
import { showDialog, type Dialog } from '../platform/dialogs'

/** Gives the place of the pressed button. Whatever ends the workflow that asks takes the question back. */
export function* ask(dialog: Dialog) {
  const question = new AbortController()
  try {
    return yield* call(showDialog, { ...dialog, signal: question.signal })
  } finally {
    question.abort()
  }
}
