import { put, select } from 'typed-redux-saga'
import { getComboSectionsByLine } from '../selectors/comboSections'
import { copyComboSections, copyComboSectionsAsync } from '../state/comboSections'
import { watchLatest } from './watch'

/** The page of a combo opens: the same as for options. */
function* handleCopyComboSectionsAsync({ payload }: ReturnType<typeof copyComboSectionsAsync>) {
  const { lineId, sections = [] } = payload
  const stored = yield* select(getComboSectionsByLine, lineId)
  if (lineId && stored.length === 0) yield* put(copyComboSections({ lineId, sections }))
  yield* put(copyComboSections({ lineId: 0, sections: stored.length === sections.length ? stored : sections }))
}

export function* comboSectionsWorkflow() {
  yield* watchLatest(copyComboSectionsAsync, handleCopyComboSectionsAsync)
}
