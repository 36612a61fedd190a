import { version as versionNum } from '../../package.json'
import type { LatestVersion } from '../../src/subjects/version/api'
import { service } from '../service'

/** The newest version of the sample is the one that runs. */
const version = service({
  '/app-version/getLastVersion': (): LatestVersion => ({
    versionNum,
    updateContent: '',
    compulsionUpdate: 2,
    uploadApk: '',
    apkSize: 0,
  }),
})

export default [...version('velmo-app')]
