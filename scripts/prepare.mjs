import { spawnSync } from 'node:child_process'
import { accessSync, constants, statSync } from 'node:fs'
import { delimiter, dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))

/** Runs a command in the project with its output shown; its exit code ends this process on failure. */
export function run(command, args = [], env = {}) {
  const { status } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  })
  if (status !== 0) process.exit(status ?? 1)
}

/** A program that the project's packages bring. */
export const runTool = (name, args, env) => run(join(root, 'node_modules', '.bin', name), args, env)

const changed = (path) => {
  try {
    return statSync(join(root, path)).mtimeMs
  } catch {
    return 0
  }
}

/** Installs the packages unless they are there and as new as the lock file. */
export function installPackages() {
  if (changed('node_modules/.package-lock.json') < changed('package-lock.json'))
    run('npm', ['ci', '--no-audit', '--no-fund'])
}

const isProgram = (path) => {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const browsers = () =>
  [
    process.env.CHROMIUM_PATH,
    ...(process.env.PATH ?? '')
      .split(delimiter)
      .flatMap((folder) =>
        ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'].map((name) =>
          join(folder, name),
        ),
      ),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ].find((path) => path && isProgram(path))

/** The path of a browser for tests; undefined where Playwright's own serves. Brings one if none is there. */
export function findBrowser() {
  const known = browsers()
  if (known) return known
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    run('apt-get', ['update'])
    run('apt-get', ['install', '-y', 'chromium', 'fonts-noto-cjk'])
    return browsers()
  }
  runTool('playwright', ['install', 'chromium'])
}
