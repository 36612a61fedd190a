import { vi } from 'vitest'

// Clears away what the file before has left.
vi.useRealTimers()
vi.unstubAllGlobals()
vi.restoreAllMocks()
globalThis.localStorage?.clear()
