import { installPackages, runJourneys, runTool } from './prepare.mjs'

// Arguments go to Playwright: npm run journeys -- login
installPackages()
runTool('vite', ['build', '--logLevel', 'warn'])
runJourneys(process.argv.slice(2))
