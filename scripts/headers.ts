import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'

const FILE = '_headers'

/** Names what stands in the document itself, so that nothing else that stands there runs or counts. */
const inline = (html: string, tag: 'script' | 'style') =>
  [...html.matchAll(new RegExp(`<${tag}>(.*?)</${tag}>`, 'gs'))]
    .map(([, text]) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`)
    .join(' ')

/** What the settings name: our own hosts, and those whose pages may show the app in a frame. */
const hostsOf = ({ env }: ResolvedConfig) =>
  [env.VITE_HOST, env.VITE_VISIT_HOST, env.VITE_CENTER_HOST, ...env.VITE_TRUSTED_HOSTS.split(',')]
    .map((host) => host.trim())
    .filter(Boolean)

function headersOf(html: string, config: ResolvedConfig) {
  // Operators take pictures and streams from wherever they are.
  const anywhere = 'https: http: data: blob:'
  // Frames are free, and so there is no default: a cashier leads on to the apps of banks, and the
  // app on a desk, itself in a frame, to the phone and to maps. Where a policy lacks such an address,
  // the browser puts its own empty page in the frame's place.
  const policy = {
    'script-src': `'self' ${inline(html, 'script')}`,
    // Texts from outside bring styles of their own, which are read before they are cleaned. iPhones of
    // before 2022 know only this rule, and not the next.
    'style-src': "'self' 'unsafe-inline'",
    'style-src-elem': `'self' ${inline(html, 'style')}`,
    // The kit's icons.
    'font-src': 'data:',
    'img-src': anywhere,
    'media-src': anywhere,
    'connect-src': anywhere,
    'manifest-src': "'self'",
    'object-src': "'none'",
    'base-uri': "'none'",
    'form-action': "'none'",
    'frame-ancestors': ["'self'", ...hostsOf(config)].join(' '),
  }
  // No `Cross-Origin-Opener-Policy`: with it, an iPhone that has dropped the page forgets its state.
  return {
    'Content-Security-Policy': Object.entries(policy)
      .map((rule) => rule.join(' '))
      .join('; '),
    'Strict-Transport-Security': 'max-age=31536000',
    'X-Content-Type-Options': 'nosniff',
    'Referrer-Policy': 'strict-origin-when-cross-origin',
  }
}

/** The document is asked for anew each time; what it leads to has another name once it is another. */
const caching = {
  '/': 'no-cache',
  '/index.html': 'no-cache',
  '/assets/*': 'max-age=31536000, immutable',
}

const blockOf = (path: string, headers: Record<string, string>) =>
  [path, ...Object.entries(headers).map((line) => `  ${line.join(': ')}`), ''].join('\n')

/** Writes beside the built app what has to be sent with it. The preview sends it too. */
export function headers(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'headers',
    apply: ({ root }) => !root,
    configResolved(resolved) {
      config = resolved
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const document = bundle['index.html']
        if (document?.type !== 'asset') return this.error('There is no document to protect.')
        const blocks = [
          blockOf('/*', headersOf(String(document.source), config)),
          ...Object.entries(caching).map(([path, rule]) =>
            blockOf(path, { 'Cache-Control': rule }),
          ),
        ]
        this.emitFile({ type: 'asset', fileName: FILE, source: blocks.join('') })
      },
    },
    configurePreviewServer() {
      const file = resolve(config.root, config.build.outDir, FILE)
      if (!existsSync(file)) return
      // Those of all files; the preview keeps none.
      const [common] = readFileSync(file, 'utf8').split(/\n(?=\/)/)
      const lines = common.matchAll(/^ {2}(\S+): (.*)$/gm)
      config.preview.headers = Object.fromEntries(
        [...lines].map(([, name, value]) => [name, value]),
      )
    },
  }
}
