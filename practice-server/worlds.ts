import { runOrders } from './orderLife'
import { makeWorld } from './seed/world'
import type { World } from './world'

const HOUR = 3600_000

/** Every bearer text has a world of its own, made when it is first asked for. */
export function createWorlds(pace: number) {
  const worlds = new Map<string, World>()
  return {
    get(name: string) {
      const world = worlds.get(name) ?? makeWorld(name, pace)
      world.lastUsedAt = Date.now()
      worlds.set(name, world)
      return world
    },

    /** Back to the seed. Those who listen to push messages stay connected. */
    reset: (world: World) => Object.assign(world, makeWorld(world.name, pace), { listeners: world.listeners }),

    /** Moves the orders on, and drops worlds that nobody has used for an hour. */
    tick() {
      for (const world of worlds.values()) {
        try {
          runOrders(world)
        } catch (error) {
          // One spoilt order must not end the server for everybody.
          console.error(error)
        }
        // However quiet it is, a world that somebody listens to is in use.
        if (world.listeners.size === 0 && Date.now() - world.lastUsedAt > HOUR) worlds.delete(world.name)
      }
    },
  }
}

export type Worlds = ReturnType<typeof createWorlds>
