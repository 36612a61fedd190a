import { getRequestListener } from '@hono/node-server'
import { type Connect, loadEnv, type Plugin, runnerImport } from 'vite'
import { PREFIX } from './gateway.ts'

interface Backend {
  app: { fetch(request: Request): Response | Promise<Response> }
}

const ENTRY = '/backend/app.ts'

const serve = (load: () => Promise<Backend>): Connect.NextHandleFunction => {
  const answer = getRequestListener(async (request) => (await load()).app.fetch(request), {
    overrideGlobalObjects: false,
  })
  return (request, response, next) => {
    // What the door "sample/app" serves stands where the app does, as its relative addresses need.
    request.url = request.url?.replace(/^\/(?=\?sample=)/, `${PREFIX}sample/app`)
    return request.url?.startsWith(PREFIX) ? void answer(request, response) : next()
  }
}

// Services speak of the province's time, whatever the zone of the machine.
process.env.TZ = 'Asia/Shanghai'

/** Runs the sample backend inside the development and preview server, on the app's own origin. */
export const sampleBackend = (): Plugin => ({
  name: 'sample-backend',
  configureServer(server) {
    server.middlewares.use(serve(() => server.ssrLoadModule(ENTRY) as Promise<Backend>))
  },
  configurePreviewServer(server) {
    // The runner reads no settings files; it takes what the process has.
    Object.assign(process.env, loadEnv(server.config.mode, server.config.root))
    const backend = runnerImport<Backend>(`.${ENTRY}`)
    server.middlewares.use(serve(async () => (await backend).module))
  },
})
