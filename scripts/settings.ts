import { existsSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { parseEnv } from 'node:util'
import type { Plugin, ResolvedConfig } from 'vite'

type Settings = Record<string, string | undefined>

export const sample: Settings = parseEnv(readFileSync('.env', 'utf8'))

/** Has this process and those that it starts run on the sample, whatever a deployment has set. */
export const useSample = () => Object.assign(process.env, sample)

const SERVICES = ['VITE_HOST', 'VITE_VISIT_HOST', 'VITE_CENTER_HOST']

/** What the settings have to look like, beside those that are free texts. */
const RULES: [names: string[], form: RegExp, is: string][] = [
  [
    [...SERVICES, 'VITE_TEST_HOST', 'VITE_DEVELOPMENT_HOST'],
    /^$|^https:\/\/[^\s/?#]+$/,
    'empty or an origin such as https://app.example, without a slash at the end',
  ],
  [
    ['VITE_GUIDE_MAP_DEVELOPMENT', 'VITE_TRAVEL_MAP_DEVELOPMENT'],
    /^$|^https:\/\/\S*[^\s/]$/,
    'empty or an address that begins with https://, without a slash at the end',
  ],
  [
    ['VITE_WECHAT_CASHIER'],
    /^$|^(https:\/)?\/[^\s/?][^\s?]*$/,
    'empty, a path, or an address that begins with https://, without a query',
  ],
  [
    ['VITE_MAP_TILES'],
    /^$|^(https:\/)?\/(?=.*\{z\})(?=.*\{x\})(?=.*\{y\})\S+$/,
    'empty, a path, or an address that begins with https://, with {z}, {x} and {y} in it',
  ],
  [
    ['VITE_TRUSTED_HOSTS'],
    /^(\s*(https?:\/\/)?[^\s,;/]+\s*(,\s*|$))*$/,
    'empty or hosts such as maps.example, separated by commas',
  ],
  [
    ['VITE_HOTEL_IMAGE_HOST', 'VITE_TRAVEL_IMAGE_HOST', 'VITE_CLOUD_IMAGE_HOST'],
    /^[^\s/]*$/,
    'empty or a host name such as images.example',
  ],
  [
    ['VITE_GRAB_KEY', 'VITE_MEMBER_KEY'],
    /^[ -~]{16}$/,
    'the key of its service, 16 letters, digits or signs',
  ],
  [['VITE_SOURCE'], /^\d{18}$/, '18 digits'],
  [['VITE_PROVINCE_CODE'], /^\d{12}$/, '12 digits'],
  [['VITE_APPID', 'VITE_LEGACY_MINI_PROGRAM_ID'], /^wx\w{16}$/, '"wx" and 16 characters'],
  [
    ['VITE_MINI_PROGRAM_ID', 'VITE_GUIDE_PLUGIN_ID'],
    /^$|^wx\w{16}$/,
    'empty or "wx" and 16 characters',
  ],
  [['VITE_HOTLINE'], /\d/, 'a phone number'],
  [['VITE_PROVINCE'], /\S/, 'the name of the province'],
]

/** Browsers trust the machine they run on as they trust HTTPS. */
const LOCAL = /^http:(?=\/\/(localhost|127\.0\.0\.1)(:|\/|$))/

/** What is wrong with settings, without their values: some are keys. */
export const faultsIn = (settings: Settings) =>
  RULES.flatMap(([names, form, is]) =>
    names
      .filter((name) => !form.test((settings[name] ?? '').replace(LOCAL, 'https:')))
      .map((name) => `${name} has to be ${is}`),
  )

/** What still has the sample's value although services lie elsewhere. */
export const leftAsInSample = (settings: Settings) =>
  SERVICES.some((name) => settings[name])
    ? Object.keys(sample).filter(
        (name) => settings[name] === sample[name] && (sample[name] || SERVICES.includes(name)),
      )
    : []

/** The hosts that a build calls are written here, beside its files. */
const RECORD = '.vite/hosts.json'

/**
 * Only the mode "production" takes the settings of a deployment, which `vite build` and `vite preview`
 * have by themselves. All others run on the sample.
 */
export function settings(): Plugin {
  let config: ResolvedConfig
  const hosts = () => SERVICES.map((name): string => config.env[name] ?? '')
  const tell = (called: string[], own: string) =>
    config.logger.info(
      `The app calls ${[...new Set(called)].map((host) => host || own).join(', ')}.`,
    )

  return {
    name: 'settings',
    config({ build }, { mode }) {
      if (mode === 'production') return
      useSample()
      // Nobody takes it for a build that is meant to be served.
      return { build: { outDir: build?.outDir ?? 'node_modules/.cache/sample' } }
    },
    configResolved(resolved) {
      config = resolved
      const faults = config.command === 'build' ? faultsIn(config.env) : []
      if (faults.length) throw new Error(['Wrong settings:', ...faults].join('\n  '))
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: RECORD, source: JSON.stringify(hosts()) })
    },
    writeBundle: {
      order: 'post',
      handler() {
        tell(hosts(), 'its own host')
        const left = leftAsInSample(config.env)
        if (left.length)
          config.logger.warn(`These settings are still the sample's: ${left.join(', ')}.`)
      },
    },
    configureServer() {
      if (config.mode === 'production') tell(hosts(), 'the sample')
    },
    configurePreviewServer() {
      const record = resolve(config.root, config.build.outDir, RECORD)
      if (!existsSync(record)) return
      const called: string[] = JSON.parse(readFileSync(record, 'utf8'))
      // These settings are not the build's: it was made on the sample.
      if (`${called}` !== `${hosts()}`) useSample()
      tell(called, 'the sample')
    },
  }
}
