import type { Storage } from 'redux-persist'

/** A device storage in memory, with what it holds to look at. */
export function memoryStorage(saved: Record<string, unknown> = {}) {
  const data = new Map(Object.entries(saved).map(([key, value]) => [key, JSON.stringify(value)]))
  const storage: Storage = {
    getItem: async (key: string) => data.get(key) ?? null,
    setItem: async (key: string, value: string) => void data.set(key, value),
    removeItem: async (key: string) => void data.delete(key),
  }
  return { data, storage }
}
