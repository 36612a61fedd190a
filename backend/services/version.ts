import { version } from '../../package.json'
import { lastVersion } from '../../src/subjects/version/api'
import { answer } from '../service'

const TESTER = '13800000005'

export default [
  // The newest version is the one that runs. A tester is offered the next, without an announcement.
  answer(lastVersion, (_, { user }) => ({
    versionNum: user?.phone === TESTER ? `${Number.parseInt(version, 10) + 1}.0.0` : version,
    updateContent: '首页打开更快\n景区新增语音讲解',
    compulsionUpdate: 1,
    uploadApk: '',
    apkSize: 0,
  })),
]
