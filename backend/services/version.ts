import { version as versionNum } from '../../package.json'
import type { LatestVersion } from '../../src/types/version'
import { service } from '../service'

/** The newest version of the sample is the one that runs. */
export const version = service({
  '/app-version/getLastVersion': (): LatestVersion => ({
    versionNum,
    updateContent: '',
    compulsionUpdate: 2,
    uploadApk: '',
    apkSize: 0,
  }),
})
