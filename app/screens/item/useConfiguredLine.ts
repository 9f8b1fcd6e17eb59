import { useLayoutEffect, useRef, useState } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { getNonBasketLineComboSections } from '../../selectors/comboSections'
import { getNonBasketLineOptions } from '../../selectors/itemOptions'
import { isUserAuthenticated } from '../../selectors/session'
import { clearNonBasketCurrentComboSections, copyComboSectionsAsync } from '../../state/comboSections'
import { clearNonBasketCurrentLineOptions, copyOptionsAsync } from '../../state/itemOptions'
import type { RootState } from '../../state/rootReducer'
import type { ProductComboSection, ProductOption } from '../../types/catalogue'

/** Counts the pages: one that leaves late must not take the choices of the next one with it. */
let visits = 0

type Offer = {
  /** The edited line of the basket, whose choices come along; 0 for a new item. */
  lineId: number
  options: ProductOption[]
  sections: ProductComboSection[]
}

/**
 * Lays out what the customer can choose on line 0, from which the workflows fill the basket. `isReady` once it is there
 * for this page: an older one may have left its own.
 */
export function useConfiguredLine({ lineId, options, sections }: Offer) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const [isReady, setIsReady] = useState(false)

  function clear() {
    if (getNonBasketLineOptions(store.getState()).length > 0) dispatch(clearNonBasketCurrentLineOptions())
    if (getNonBasketLineComboSections(store.getState()).length > 0) dispatch(clearNonBasketCurrentComboSections())
  }
  const visit = useRef(0)
  /** A plus beside the basket would take the choices of a page that is gone for its own. */
  function forgetChoices() {
    if (visit.current === visits) clear()
  }

  useLayoutEffect(() => {
    visit.current = ++visits
    clear()
    return forgetChoices
    // eslint-disable-next-line react-hooks/exhaustive-deps -- when the page comes and when it goes
  }, [])

  // The end of a session takes the choices of all lines away: a combo could be ordered without any.
  const session = useSelector(isUserAuthenticated)
  // A new catalogue brings new records, mostly with the same content.
  useLayoutEffect(() => {
    if (options.length > 0) dispatch(copyOptionsAsync({ lineId, options }))
    else dispatch(clearNonBasketCurrentLineOptions())
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [JSON.stringify(options), session])
  useLayoutEffect(() => {
    if (sections.length > 0) dispatch(copyComboSectionsAsync({ lineId, sections }))
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [JSON.stringify(sections), session])

  // eslint-disable-next-line react-hooks/set-state-in-effect -- before anything is painted
  useLayoutEffect(() => setIsReady(true), [])
  return { isReady, forgetChoices }
}
