import { findBrowser, findDriver, installPackages, runTool } from './prepare.mjs'

// The built app in a real browser. Arguments go to Playwright: npm run journeys -- login
installPackages()
const browsers = { CHROMIUM_PATH: findBrowser(), WEBDRIVER: findDriver() }
runTool('vite', ['build', '--logLevel', 'warn'])
runTool('playwright', ['test', ...process.argv.slice(2)], browsers)
