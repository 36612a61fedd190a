import { type Service, services } from '@/utils/endpoint'

type Mode = 'development' | 'test' | 'production'

/** Hosts and gateway prefixes of one environment; a set may also override derived keys. */
interface EnvironmentSet {
  HOST: string
  VISIT_HOST: string
  CENTER_HOST: string
  API_PREFIX: string
  API_CENTER: string
  H5_HOST?: string
  UPLOAD?: string
  IMG_URL?: string
}

/** An empty host setting means the origin that serves the app, where the sample backend answers. */
const host = (value: string | undefined) => value || globalThis.location?.origin || ''

const developmentHost = host(import.meta.env.VITE_DEVELOPMENT_HOST)
const testHost = host(import.meta.env.VITE_TEST_HOST)

const env: Record<Mode, EnvironmentSet> = {
  development: {
    HOST: developmentHost,
    VISIT_HOST: developmentHost,
    CENTER_HOST: developmentHost,
    API_PREFIX: 'tarndirezo',
    API_CENTER: 'tarndirezo',
    H5_HOST: `${developmentHost}/demo/tarndirezo`,
    UPLOAD: `${developmentHost}/file-upload-noauth`,
    IMG_URL: `${developmentHost}/tarndirezo/img`,
  },
  test: {
    HOST: testHost,
    VISIT_HOST: testHost,
    CENTER_HOST: testHost,
    API_PREFIX: 'tarn-velmo',
    API_CENTER: 'tarn-manage',
    IMG_URL: `${developmentHost}/tarndirezo/img`,
  },
  production: {
    HOST: host(import.meta.env.VITE_HOST),
    VISIT_HOST: host(import.meta.env.VITE_VISIT_HOST),
    CENTER_HOST: host(import.meta.env.VITE_CENTER_HOST),
    API_PREFIX: 'tarn-manage',
    API_CENTER: 'tarn-manage',
  },
}

function build(mode: Mode) {
  const set = env[mode]
  const bases = Object.entries(services).map(([name, { base }]) => [
    name,
    base.replace(/[A-Z_]+/g, (setting) => set[setting as 'HOST']),
  ])
  const images = set.IMG_URL ?? `${set.VISIT_HOST}/${set.API_PREFIX}/img`
  return {
    PACKAGE_NAME: import.meta.env.VITE_PACKAGE_NAME,
    APPLE_APPID: import.meta.env.VITE_APPLE_APPID,
    MINIAPP_NAME: 'Mirevo小程序',
    DOMAINID: '1',
    SOURCE: import.meta.env.VITE_SOURCE,
    APPID: import.meta.env.VITE_APPID,
    H5_HOST: `${set.VISIT_HOST}/${set.API_PREFIX}`,
    IMG_URL: images,
    MAP_TILES: import.meta.env.VITE_MAP_TILES || `${images}/tile/{z}/{x}/{y}.webp`,
    ...(Object.fromEntries(bases) as Record<Service, string>),
    ...set,
    mode: mode as string,
    NODE_ENV: mode as string,
  }
}

export type Environment = ReturnType<typeof build>

/** The selected environment; empty until start-up has selected one. */
export const processEnv = {} as Environment

export function processEnvInit(mode = 'production'): Environment {
  let name = mode || 'production'
  if (!Object.hasOwn(env, name)) {
    console.error(
      `[警告]:没有匹配到环境变量 ${name} 对应的配置信息，请检查，默认将启用正式环境配置`,
    )
    name = 'production'
  }
  return Object.assign(processEnv, build(name as Mode))
}
