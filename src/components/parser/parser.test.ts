/*
 * Mounts the real Parser component with a content string and reads back what it draws. The first
 * group pins the exact HTML that comes out of harmless texts, the second looks through whatever is
 * left of markup that could run script or cover the page, and the last clicks links. Only the two
 * ends of a link, the router and the phone call, are mocks, so cleaning, drawing and following run
 * together.
 */
import { createPinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type App, createApp } from 'vue'
import { makePhoneCall } from '@/platform/system'
import { $routeDrop } from '@/utils/routeDrop'
import Parser from './index.vue'

vi.mock('@/utils/routeDrop', () => ({ $routeDrop: vi.fn() }))
// The rest of the module stays real, because other code that is mounted here may import from it.
vi.mock('@/platform/system', async (original) => ({
  ...(await original<object>()),
  makePhoneCall: vi.fn(),
}))

let app: App | undefined
// The link tests compare the whole list of recorded calls, so a call left from an earlier test
// would fail them.
beforeEach(() => vi.clearAllMocks())
afterEach(() => app?.unmount())

/**
 * Returns the element around the drawn content, so that innerHTML holds nothing of the component's
 * own frame.
 */
function show(content: string, enterTobr = false) {
  const box = document.createElement('div')
  document.body.append(box)
  app = createApp(Parser, { content, enterTobr }).use(createPinia())
  app.mount(box)
  return box.querySelector('.rich-text') as HTMLElement
}

describe('text', () => {
  // The scaled rows show the unit that styles are turned into: 75px become 20vw, which is 75 of a
  // width of 375.
  test.each([
    ['an escaped tag', '&lt;b&gt;山&lt;/b&gt;', '<b>山</b>'],
    ['a sign that was escaped twice', '1 &amp;lt; 2', '1 &lt; 2'],
    [
      'quotes',
      '&lt;i title=\\"海\\"&gt;&quot;a&quot; &#39;b&#39;&lt;/i&gt;',
      `<i title="海">"a" 'b'</i>`,
    ],
    ['a text of an unknown tag', '<text>留下</text>', '留下'],
    [
      'words in angle brackets',
      '<p>&lt;Day1&gt; 看日出，人均&lt;A档，别错过早市</p><p>&lt;Tips&gt; a<b>b</b></p>',
      '<p>&lt;Day1&gt; 看日出，人均&lt;A档，别错过早市</p><p>&lt;Tips&gt; a<b>b</b></p>',
    ],
    ['a tag of another editor', '<p>a<o:p></o:p><!-- b --></p>', '<p>a</p>'],
    ['line breaks as they are', 'a\nb\\nc', 'a\nb\\nc'],
    [
      'a harmless style, scaled',
      '<p style="color:red;width:75px">a</p>',
      '<p style="color: red; width: 20vw;">a</p>',
    ],
    [
      'a height that grows with its text',
      '<div style="height:75px">a</div>',
      '<div style="min-height: 20vw;">a</div>',
    ],
  ])('shows %s', (_, content, html) => {
    expect(show(content).innerHTML).toBe(html)
  })

  // The input holds a CRLF, a backslash followed by the letter n, and a plain LF. The CRLF must
  // give one br, not two.
  test('turns every kind of line break into one', () => {
    expect(show('a\r\nb\\nc\nd', true).innerHTML).toBe('a<br>b<br>c<br>d')
  })
})

test.each([
  '<script>alert(1)</script>',
  '&lt;script&gt;alert(1)&lt;/script&gt;',
  '&amp;lt;img src=x onerror=alert(1)&amp;gt;',
  '<img src=x onerror="alert(1)">',
  '<a href="javascript:alert(1)?id=1">a</a>',
  '<a href="java&#10;script:alert(1)">a</a>',
  '<iframe src="https://example.com"></iframe>',
  '<iframe srcdoc="<script>alert(1)</script>"></iframe>',
  '<svg><a xlink:href="javascript:alert(1)"><text>a</text></a><script>alert(1)</script></svg>',
  '<math><mtext><table><mglyph><style><img src onerror=alert(1)></style></mglyph></table></mtext></math>',
  '<form action="javascript:alert(1)"><button formaction="javascript:alert(1)">a</button></form>',
  '<video src="javascript:alert(1)" onplay="alert(1)"></video>',
  '<object data="javascript:alert(1)"></object><embed src="javascript:alert(1)">',
  '<style>.page { display: none }</style>',
  '<p style="background: url(https://example.com/?seen); position: fixed; inset: 0">a</p>',
  '<p style="margin: -500px 0 0">a</p>',
  '<p style="margin-top: calc(0px - 500px); letter-spacing: -.5em">a</p>',
  '<p style="line-height: 0">a</p>',
  '<u style="text-decoration-thickness: 500px">a</u>',
  '<p class="van-overlay" id="app">a</p>',
  '<noscript><p title="</noscript><img src=x onerror=alert(1)>"></noscript>',
])('takes the sting out of %s', (attack) => {
  const text = show(attack)
  expect(
    text.querySelector(
      'script, iframe, object, embed, svg a, math, form, input, style, .van-overlay',
    ),
  ).toBeNull()
  // Goes through every element below the wrapper, whatever its tag, so an attribute counts even on
  // an element that may stay.
  for (const { attributes } of text.querySelectorAll('*'))
    for (const { name, value } of attributes) {
      expect(name).not.toMatch(/^(on|srcdoc|formaction|id$)/)
      // The part -[.\d] finds negative lengths with or without a leading zero, such as -500px and
      // -.5em.
      expect(value).not.toMatch(/script:|url\(|fixed|-[.\d]|calc|line-height|thickness/)
    }
})

describe('links', () => {
  // Each row holds the attributes of a link and then the exact arguments the router must get. For
  // mp_path the address is split at each question mark and joined again behind the first, so
  // pages/a/main?id=1?2 arrives whole.
  const routes: [html: string, ...call: unknown[]][] = [
    ['href="https://example.com/a?b=1&amp;c=2"', 'h5', { id: 'https://example.com/a?b=1&c=2' }],
    ['href="//example.com/a"', 'h5', { id: '//example.com/a' }],
    ['href="scenic?id=7"', 'scenic', 'id=7'],
    ['href="mp_path?pages/a/main?id=1?2"', 'passUrl', 'id=0', true, 'pages/a/main?id=1?2'],
    ['href="scenic"', 'scenic', ''],
  ]
  test.each(routes)('%s', (attributes, ...call) => {
    show(`<a ${attributes}>去</a>`).querySelector('a')?.click()
    expect(vi.mocked($routeDrop).mock.calls).toEqual([call])
  })

  // The type is looked at before the address, so the href here must not reach the router.
  test('a phone number is called, whatever else the link says', () => {
    const link = '<a data-type="tel" data-value="0532-100" href="scenic?id=7">去</a>'
    show(link).querySelector('a')?.click()
    expect(makePhoneCall).toHaveBeenCalledWith('0532-100')
    expect($routeDrop).not.toHaveBeenCalled()
  })
})
