import { installPackages, runJourneys, runTool } from './prepare.mjs'

// Arguments go to Playwright: npm run journeys -- login
installPackages()
runTool('vite', ['build', '--mode', 'sample', '--logLevel', 'warn'])
runJourneys(process.argv.slice(2))
