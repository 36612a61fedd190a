import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { accessSync, constants, statSync } from 'node:fs'
import { delimiter, dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = dirname(dirname(fileURLToPath(import.meta.url)))

/** Runs a command in the project with its output shown; its exit code ends this process on failure. */
function run(command, args = [], env = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  })
  if (error) console.error(`${command} did not run: ${error.message}`)
  if (status !== 0) process.exit(status ?? 1)
}

const toolPath = (name) => join(root, 'node_modules', '.bin', name)

/** A program that the project's packages bring. */
export const runTool = (name, args, env) => run(toolPath(name), args, env)

/** Runs such programs side by side. Each is heard once it has ended; a failure ends this process. */
export async function runTools(tools) {
  const codes = await Promise.all(
    tools.map(async ([name, ...args]) => {
      const tool = spawn(toolPath(name), args, { cwd: root, shell: process.platform === 'win32' })
      const said = []
      for (const stream of [tool.stdout, tool.stderr]) stream.on('data', (part) => said.push(part))
      const [code] = await once(tool, 'close')
      process.stdout.write(Buffer.concat(said))
      return code
    }),
  )
  if (codes.some((code) => code !== 0)) process.exit(1)
}

const changed = (path) => {
  try {
    return statSync(join(root, path)).mtimeMs
  } catch {
    return 0
  }
}

/**
 * Installs the packages unless they are there and as new as the lock file. Where NODE_ENV is
 * "production", npm would leave out those that build the app, and may have done so before.
 */
export function installPackages() {
  const installed = changed('node_modules/.package-lock.json')
  if (installed < changed('package-lock.json') || !changed('node_modules/vite'))
    run('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'])
}

const isProgram = (path) => {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const onPath = (...names) =>
  names.flatMap((name) =>
    (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name)),
  )

/** The headless shell takes less than half the processor time of a whole browser. */
const shell = () => onPath('chromium-headless-shell', 'chrome-headless-shell').find(isProgram)

const wholeBrowser = () =>
  [
    ...onPath('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ].find(isProgram)

/** Installs Debian's packages where this process may, and where the system has them. */
function bring(...packages) {
  const apt = (...args) => spawnSync('apt-get', args, { stdio: 'inherit' }).status === 0
  return process.getuid?.() === 0 && apt('update') && apt('install', '-y', ...packages)
}

/** The path of a browser for tests; undefined where Playwright's own serves. Brings one if none is there. */
export function findBrowser() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  if (!shell()) bring('chromium-headless-shell', 'fonts-noto-cjk')
  const known = shell() ?? wholeBrowser()
  if (!known) runTool('playwright', ['install', '--only-shell', 'chromium'])
  return known
}

/** What the engine of iPhones needs on Debian to be driven, without a screen, and to play videos. */
const ENGINE = ['webkit2gtk-driver', 'xvfb', 'gstreamer1.0-libav', 'gstreamer1.0-plugins-bad']

/** Its WebDriver; undefined where there is none. Brings one if it can. */
function findDriver() {
  if (process.env.WEBDRIVER) return process.env.WEBDRIVER
  const isHere = () => ['WebKitWebDriver', 'Xvfb'].every((name) => onPath(name).some(isProgram))
  if (isHere() || (bring('--no-install-recommends', ...ENGINE) && isHere()))
    return 'WebKitWebDriver'
  console.log('Left out for want of WebKitWebDriver and Xvfb: the journeys of an iPhone.')
}

/** Tests the built app in real browsers. */
export function runJourneys(args = []) {
  const browsers = { CHROMIUM_PATH: findBrowser(), WEBDRIVER: findDriver() }
  runTool('playwright', ['test', ...args], browsers)
}
