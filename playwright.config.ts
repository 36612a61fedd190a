import { spawnSync } from 'node:child_process'
import { defineConfig } from '@playwright/test'
import { useSample } from './scripts/settings'
import type { Driver } from './tests/iphone'
import type { Options } from './tests/journey'

useSample()
// The sample backend and the journeys tell the province's time.
process.env.TZ = 'Asia/Shanghai'

// A browser whose threads wake each other across cores takes a fifth more time.
const core = process.env.TEST_PARALLEL_INDEX
if (core) spawnSync('taskset', ['-acp', core, String(process.pid)])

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
  workers: '100%',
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
    // A tap on what still moves is tried again after a scroll, which would turn a slide.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH || undefined,
      // Most journeys need no pictures, which would take a fifth of their time.
      args: ['--blink-settings=imagesEnabled=false'],
    },
    screenshot: 'only-on-failure',
  },
  projects: [
    // The longest comes first.
    ...(WEBDRIVER ? [iPhone] : []),
    { name: 'phone', testIgnore: iPhone.testMatch },
  ],
  webServer: [
    { command: `npx vite preview --mode sample --port ${port} --strictPort --bypass-lock`, port },
    ...(WEBDRIVER ? [driver] : []),
  ],
})
