import { reading } from '../../utils/endpoint'

/** What the service answers for the newest version of the app. */
export interface LatestVersion {
  /** Whole numbers joined by dots. */
  versionNum: string
  /** Release notes, a line each. */
  updateContent?: string
  /** 1: only the settings page tells of it; 3: the app cannot be used without it. */
  compulsionUpdate?: number
  /** Address of the Android package. */
  uploadApk: string
  /** Bytes of the package. */
  apkSize: number
}

/** The offered version as the update popup shows it. */
export interface RemoteVersion {
  version: string
  content: string
  force: 0 | 1
  downloadUrl: string
  apkSize: number
}

export const lastVersion = reading<void, LatestVersion>('BASE_URL', '/app-version/getLastVersion')
