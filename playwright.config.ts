import { defineConfig } from '@playwright/test'
import type { Options } from './tests/journey'

// The sample backend and the journeys tell the province's time.
process.env.TZ = 'Asia/Shanghai'

const port = Number(process.env.PORT) || 4173

export default defineConfig<Options>({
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
    { name: 'phone' },
    { name: 'older phone', testMatch: /(stack|tabs|webview)\.spec/, use: { isOlder: true } },
  ],
  webServer: {
    command: `npx vite preview --port ${port} --strictPort --bypass-lock`,
    port,
    reuseExistingServer: false,
  },
})
