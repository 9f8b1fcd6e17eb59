// Runs in the page, before the app: each function is sent there by itself and can use nothing outside it.

declare global {
  var bench: { takeRenders: () => { renders: number; tiles: number }; frames: number[] }
}

/** Notes when the first such element stands in the page. */
export function markFirst(selector: string) {
  const watcher = new MutationObserver(() => {
    if (!document.querySelector(selector)) return
    performance.mark('first')
    watcher.disconnect()
  })
  watcher.observe(document, { childList: true, subtree: true })
}

type Fiber = {
  tag: number
  flags: number
  child: Fiber | null
  sibling: Fiber | null
  alternate: Fiber | null
  stateNode: unknown
}

/** Counts the components that React draws. It tells a development tool of every change, also in a production build. */
export function countRenders(tile: string) {
  const ELEMENT = 5
  const COMPONENTS = [0, 1, 11, 14, 15]
  const DRAWN = 1
  let renders = 0
  let tiles = 0

  function isInTile(fiber: Fiber | null) {
    while (fiber && fiber.tag !== ELEMENT) fiber = fiber.child
    return fiber?.stateNode instanceof Element && !!fiber.stateNode.closest(tile)
  }
  function count(fiber: Fiber) {
    if (COMPONENTS.includes(fiber.tag) && fiber.flags & DRAWN) {
      renders++
      if (isInTile(fiber)) tiles++
    }
    // What React has left alone keeps its children, and their marks of an earlier time.
    if (fiber.child === fiber.alternate?.child) return
    for (let child = fiber.child; child; child = child.sibling) count(child)
  }

  const tool = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_: number, root: { current: Fiber }) => count(root.current),
    onCommitFiberUnmount: () => undefined,
  }
  Object.assign(globalThis, { __REACT_DEVTOOLS_GLOBAL_HOOK__: tool })
  globalThis.bench = {
    frames: [],
    /** Since it was last asked. */
    takeRenders() {
      const counted = { renders, tiles }
      renders = tiles = 0
      return counted
    },
  }
}

/** Keeps how long each frame takes from now on, in milliseconds. Components are counted no more: that takes time itself. */
export function watchFrames() {
  const tool: unknown = Reflect.get(globalThis, '__REACT_DEVTOOLS_GLOBAL_HOOK__')
  Object.assign(tool as object, { onCommitFiberRoot: () => undefined })
  let last = performance.now()
  requestAnimationFrame(function next(now) {
    globalThis.bench.frames.push(now - last)
    last = now
    requestAnimationFrame(next)
  })
}
