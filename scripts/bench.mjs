import { findBrowser, installPackages } from './prepare.mjs'

// How fast the built app is. Arguments name the sections to run: npm run bench -- pages
installPackages()
process.env.CHROMIUM_PATH = findBrowser() ?? ''
// Vite's runner would make it "development", and the builds with it.
process.env.NODE_ENV = 'production'
const { runnerImport } = await import('vite')
await runnerImport('./bench/main.ts')
process.exit()
