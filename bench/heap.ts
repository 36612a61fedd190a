import type { CDPSession } from '@playwright/test'

interface Snapshot {
  snapshot: {
    meta: Record<`${'node' | 'edge'}_fields`, string[]> &
      Record<`${'node' | 'edge'}_types`, [string[]]>
  }
  nodes: number[]
  edges: number[]
}

interface HeapNode {
  type: string
  size: number
  /** What it keeps alive. */
  holds: HeapNode[]
}

/** What the engine makes of code as it runs: machine code, and the shapes of its objects. */
const ENGINE = ['code', 'object shape']

async function takeSnapshot(devtools: CDPSession): Promise<Snapshot> {
  let text = ''
  const add = ({ chunk }: { chunk: string }) => {
    text += chunk
  }
  devtools.on('HeapProfiler.addHeapSnapshotChunk', add)
  await devtools.send('HeapProfiler.takeHeapSnapshot')
  devtools.off('HeapProfiler.addHeapSnapshotChunk', add)
  return JSON.parse(text)
}

/** The nodes of a snapshot, its root first. */
function graphOf({ snapshot: { meta }, nodes, edges }: Snapshot) {
  const { node_fields: nodeFields, edge_fields: edgeFields } = meta
  const ofNode = (n: number, field: string) =>
    nodes[n * nodeFields.length + nodeFields.indexOf(field)]
  const ofEdge = (n: number, field: string) =>
    edges[n * edgeFields.length + edgeFields.indexOf(field)]

  const graph = Array.from(
    { length: nodes.length / nodeFields.length },
    (_, n): HeapNode => ({
      type: meta.node_types[0][ofNode(n, 'type')],
      size: ofNode(n, 'self_size'),
      holds: [],
    }),
  )
  // The edges stand in the order of their nodes.
  let edge = 0
  for (const [n, { holds }] of graph.entries())
    for (const end = edge + ofNode(n, 'edge_count'); edge < end; edge++)
      if (meta.edge_types[0][ofEdge(edge, 'type')] !== 'weak')
        holds.push(graph[ofEdge(edge, 'to_node') / nodeFields.length])
  return graph
}

/**
 * The bytes of the scripts' heap: the app's data, and the engine's. What only compiled code holds,
 * such as the patterns of its literals, is the engine's too.
 */
export async function weighHeap(devtools: CDPSession) {
  const graph = graphOf(await takeSnapshot(devtools))
  const data = new Set([graph[0]])
  for (const { holds } of data)
    for (const node of holds) if (!ENGINE.includes(node.type)) data.add(node)

  const bytes = { code: 0, data: 0 }
  // The browser's own objects, its record of requests for this bench among them, are outside it.
  for (const node of graph)
    if (node.type !== 'native') bytes[data.has(node) ? 'data' : 'code'] += node.size
  return bytes
}
