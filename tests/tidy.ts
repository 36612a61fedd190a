import { vi } from 'vitest'

// Clears away what the file before has left.
vi.useRealTimers()
vi.unstubAllGlobals()
vi.restoreAllMocks()
globalThis.localStorage?.clear()
// An app that is still mounted would be taken for the next one's.
globalThis.document?.body.replaceWith(document.createElement('body'))
