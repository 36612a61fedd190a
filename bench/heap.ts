import type { CDPSession } from '@playwright/test'

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** The bytes of the scripts' heap: what the browser has compiled, and all else. */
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
    bytes[type === 'code' ? 'code' : 'data'] += nodes[at + fields.indexOf('self_size')]
  }
  return bytes
}
