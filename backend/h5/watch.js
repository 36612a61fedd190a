const note = (...parts) => {
  const texts = parts.map((part) => (part instanceof Error ? `${part}\n${part.stack}` : part))
  sessionStorage.faults = `${sessionStorage.faults ?? ''}${texts.join(' ')}\n`
}
addEventListener('error', ({ error }) => error && note('uncaught:', error))
addEventListener('unhandledrejection', ({ reason }) => note('uncaught:', reason))
addEventListener('securitypolicyviolation', ({ violatedDirective, blockedURI }) =>
  note('blocked:', violatedDirective, blockedURI),
)
console.error = (...parts) => note('logged:', ...parts)
// A phone that knows of no advert starts without one.
localStorage.appOpenPage ??= '{}'
// Nobody learns where the phone is: the browser's question would move the page under the finger.
navigator.geolocation.getCurrentPosition = (_, refuse) => setTimeout(refuse, 0, { code: 1 })
