import { findBrowser, installPackages } from './prepare.mjs'

// How fast the built app is. Arguments name the sections to run: npm run bench -- pages
installPackages()
process.env.CHROMIUM_PATH = findBrowser() ?? ''
const { runnerImport } = await import('vite')
await runnerImport('./bench/main.ts')
process.exit()
