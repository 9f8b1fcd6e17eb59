import { put, select } from 'typed-redux-saga'
import { getComboSectionsByLine, getNonBasketLineComboSections } from '../selectors/comboSections'
import { copyComboSections, copyComboSectionsAsync } from '../state/comboSections'
import { keepComboChoices } from '../utils/comboSections'
import { watchLatest } from './watch'

/** The page of a combo opens: the same as for options. */
function* handleCopyComboSectionsAsync({ payload }: ReturnType<typeof copyComboSectionsAsync>) {
  const { lineId, sections = [] } = payload
  const stored = yield* select(getComboSectionsByLine, lineId)
  const configured = yield* select(getNonBasketLineComboSections)
  if (lineId && stored.length === 0) yield* put(copyComboSections({ lineId, sections }))
  const kept = keepComboChoices(sections, configured) ?? keepComboChoices(sections, stored)
  yield* put(copyComboSections({ lineId: 0, sections: kept ?? sections }))
}

export function* comboSectionsWorkflow() {
  yield* watchLatest(copyComboSectionsAsync, handleCopyComboSectionsAsync)
}
