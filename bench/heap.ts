import type { CDPSession } from '@playwright/test'

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** What the engine makes of code as it runs: machine code, and the shapes of its objects. */
const ENGINE = ['code', 'object shape']

/** The bytes of the scripts' heap: the engine's, and the app's data. */
export async function weighHeap(devtools: CDPSession) {
  let text = ''
  const add = ({ chunk }: { chunk: string }) => {
    text += chunk
  }
  devtools.on('HeapProfiler.addHeapSnapshotChunk', add)
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  devtools.off('HeapProfiler.addHeapSnapshotChunk', add)

  const { snapshot, nodes }: Snapshot = JSON.parse(text)
  const { node_fields: fields, node_types: types } = snapshot.meta
  const bytes = { code: 0, data: 0 }
  for (let at = 0; at < nodes.length; at += fields.length) {
    const type = types[0][nodes[at + fields.indexOf('type')]]
    // The browser's own objects, its record of requests for this bench among them, are outside it.
    if (type === 'native') continue
    bytes[ENGINE.includes(type) ? 'code' : 'data'] += nodes[at + fields.indexOf('self_size')]
  }
  return bytes
}
