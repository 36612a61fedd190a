import { version as versionNum } from '../../package.json'
import { lastVersion } from '../../src/subjects/version/api'
import { answer } from '../service'

export default [
  // The newest version of the sample is the one that runs.
  answer(lastVersion, () => ({
    versionNum,
    updateContent: '',
    compulsionUpdate: 2,
    uploadApk: '',
    apkSize: 0,
  })),
]
