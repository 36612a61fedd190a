import type { Plugin, Rolldown } from 'vite'

/** Code that few pages need. `pages` are those that may hold it from their opening on. */
const SPECIAL = {
  map: {
    code: /node_modules\/leaflet\//,
    pages:
      /\/find\/|Map\b|PlaceChooser|\/rescue\/|playToolsPKG\/(around|exit|gw|jddk|jq|lxs|park|trip|wsj|xcy|ylcs)\//,
  },
  editor: { code: /node_modules\/quill\//, pages: /myPKG\/create\/main/ },
  // Any page with a rich text can have a film in it.
  player: { code: /src\/platform\/player\.ts/, pages: /src\/(pages|widgets\/McVideo)\// },
  'stream readers': { code: /node_modules\/(hls|mpegts)\.js\//, pages: /node_modules/ },
  poster: { code: /src\/platform\/poster\.ts/, pages: /platform\/poster/ },
  scanner: { code: /node_modules\/qr\/decode/, pages: /platform\/ScanView/ },
}

type Graph = { getModuleInfo(id: string): Pick<Rolldown.ModuleInfo, 'importedIds'> | null }

/** All that is reached from a start, itself included. */
function reach<T>(start: T, next: (from: T) => readonly T[]) {
  const reached = new Set([start])
  for (const from of reached) for (const to of next(from)) reached.add(to)
  return [...reached]
}

const importsOf = (id: string, graph: Graph) =>
  reach(id, (from) => graph.getModuleInfo(from)?.importedIds ?? [])

const isSpecial = (id: string) => Object.values(SPECIAL).some(({ code }) => code.test(id))

/**
 * Left alone, the bundler makes a file for each set of pages that share a module, and a page fetches
 * a hundred. So what several pages share is one file, fetched once. Whatever it imports is shared at
 * least as widely: no two files import each other, and styles keep their order.
 */
const groups: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'] },
  {
    debugName: 'shared',
    name: (id, graph) => (importsOf(id, graph).some(isSpecial) ? null : 'shared'),
    minShareCount: 4,
  },
]

export const bundling: Rolldown.RolldownOptions = {
  output: { codeSplitting: { groups } },
  // A deferred component may well be among the shared ones.
  checks: { ineffectiveDynamicImport: false, pluginTimings: false },
}

/** The scripts of a build by their file names. */
export const chunksOf = (bundle: Rolldown.OutputBundle) =>
  Object.fromEntries(
    Object.values(bundle)
      .filter((file) => file.type === 'chunk')
      .map(({ fileName, facadeModuleId, imports, moduleIds, viteMetadata }) => [
        fileName,
        {
          page: facadeModuleId,
          imports,
          styles: [...(viteMetadata?.importedCss ?? [])],
          special: moduleIds.filter(isSpecial),
        },
      ]),
  )

/** Fails a build in which a page holds special code that it does not import, or may not. */
export const keepApart = (): Plugin => ({
  name: 'keep-apart',
  generateBundle(_, bundle) {
    const chunks = chunksOf(bundle)
    const strays = Object.entries(chunks).flatMap(([start, { page }]) => {
      if (!page) return []
      const held = reach(start, (file) => chunks[file].imports).flatMap(
        (file) => chunks[file].special,
      )
      const imports = (code: RegExp) => importsOf(page, this).some((id) => code.test(id))
      return Object.entries(SPECIAL)
        .filter(([, { code }]) => held.some((id) => code.test(id)))
        .filter(([, { code, pages }]) => !pages.test(page) || !imports(code))
        .map(([name]) => `${page} holds the code of the ${name}`)
    })
    if (strays.length) this.error(`${strays.join('\n')}\nSee SPECIAL in scripts/chunks.ts.`)
  },
})
