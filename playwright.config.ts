import { defineConfig } from '@playwright/test'
import type { Driver } from './tests/iphone'
import type { Options } from './tests/journey'

// The sample backend and the journeys tell the province's time.
process.env.TZ = 'Asia/Shanghai'

const port = Number(process.env.PORT) || 4173

/** The WebDriver of the engine that iPhones have, where there is one. */
const { WEBDRIVER } = process.env
const driverPort = port + 100
const driver = {
  // Safari needs no screen of its own.
  command: `Xvfb :${port} & DISPLAY=:${port} exec ${WEBDRIVER} --port=${driverPort}`,
  port: driverPort,
  stderr: 'ignore' as const,
  gracefulShutdown: { signal: 'SIGTERM' as const, timeout: 1000 },
}
const iPhone = {
  name: 'iPhone',
  testMatch: /iphone\.spec/,
  // A driver has one browser at a time.
  workers: 1,
  use: { driver: `http://127.0.0.1:${driverPort}` },
}

export default defineConfig<Options & Driver>({
  testDir: 'tests',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: '75%',
  // A journey that passes only at its second try has found a fault.
  retries: Number(process.env.RETRIES ?? 0),
  // Long enough for a busy machine; what passes does not wait for them.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    // The visitor's phone need not.
    timezoneId: 'America/Los_Angeles',
    launchOptions: { executablePath: process.env.CHROMIUM_PATH || undefined },
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'phone', testIgnore: iPhone.testMatch },
    { name: 'older phone', testMatch: /(stack|tabs|webview)\.spec/, use: { isOlder: true } },
    ...(WEBDRIVER ? [iPhone] : []),
  ],
  webServer: [
    { command: `npx vite preview --port ${port} --strictPort --bypass-lock`, port },
    ...(WEBDRIVER ? [driver] : []),
  ],
})
