import { disc, icon, tile } from './icons'
import {
  ACCENT,
  avatar,
  cloudLogo,
  empty,
  header,
  loginLogo,
  logo,
  noPicture,
  popover,
  tabBar,
  update,
} from './illustrations'
import { drawScene } from './scenes'

type Draw = () => string | null

const INK = '#333333'
const GREY = '#9094a8'
const TAB = '#a3a8b2'
const WHITE = '#ffffff'
const RED = '#ff5140'
const GOLD = '#ffb53e'
const GREEN = '#22b938'
const BLUE = '#2283fd'

const plain =
  (name: string, color: string): Draw =>
  () =>
    icon(name, color)
const round =
  (name: string, color: string, ground: string, opacity?: number): Draw =>
  () =>
    disc(name, color, ground, opacity)
const square =
  (name: string, from: string, to: string): Draw =>
  () =>
    tile(name, from, to)

/** The pictures that the app asks for by name. */
export const pictures: Record<string, Draw> = {
  // shared
  '/public/avatar.png': avatar,
  '/public/noimg.jpg': noPicture,
  '/public/noshop.png': square('storefront-fill', '#8fdbe8', '#3fb2cd'),
  '/public/v-play.png': round('play-fill', WHITE, '#000000', 0.42),
  '/public/icon-tab.png': plain('caret-down-fill', ACCENT),
  '/public/relevance.png': plain('link-simple-horizontal', WHITE),
  '/public/address.png': round('map-pin-fill', ACCENT, ACCENT, 0.14),
  '/public/phone.png': round('phone-fill', ACCENT, ACCENT, 0.14),
  '/public/wx-pay.png': round('check-bold', WHITE, GREEN),
  '/components/empty.png': () => empty(),
  '/components/empty2.png': () => empty('comment'),
  '/components/loading.gif': () =>
    icon('circle-notch', ACCENT)?.replace(
      /(<svg[^>]*>)(.*)(<\/svg>)/s,
      '$1<g>$2<animateTransform attributeName="transform" type="rotate" from="0 128 128" to="360 128 128" dur="1s" repeatCount="indefinite"/></g>$3',
    ) ?? null,

  // bars and marks of the shared components
  '/components/navigation-bar/black-back.png': plain('caret-left', INK),
  '/components/navigation-bar/white-back.png': plain('caret-left', WHITE),
  '/components/navigation-bar/clear.png': plain('x-circle-fill', '#c3c7d1'),
  '/components/navigation-bar/icon-x-black.png': plain('x', INK),
  '/components/navigation-bar/icon-x-white.png': plain('x', WHITE),
  '/components/bottom-bar/share.png': plain('share-fat', INK),
  '/components/bottom-bar/call.png': plain('phone', INK),
  '/components/bottom-bar/like.png': plain('thumbs-up', INK),
  '/components/bottom-bar/like-active.png': plain('thumbs-up-fill', RED),
  '/components/points/points.png': plain('star-fill', GOLD),
  '/components/recommend/icon-dw.png': plain('navigation-arrow', GREY),
  '/components/recommend/icon-juli.png': plain('map-pin', GREY),
  '/components/cook/hotel-tag.png': plain('seal-check-fill', WHITE),
  '/components/cook/icon-hot.png': plain('fire-fill', RED),
  '/components/map/current-location.png': plain('crosshair', INK),
  '/components/map/refresh.png': plain('arrows-clockwise', INK),
  '/components/map/pin.png': plain('map-pin-fill', RED),
  '/components/contact/add-contact.png': plain('plus-circle', ACCENT),
  '/components/contact/icon-clear.png': plain('x-circle-fill', '#c3c7d1'),
  '/components/contact/icon-edit.png': plain('pencil-simple-line', GREY),

  // tab bar
  '/tabs/tabs-bg.png': tabBar,
  '/tabs/popover-bg.png': popover,
  '/tabs/issue-icon-1.png': square('video-camera-fill', '#8be0ec', '#39b4cf'),
  '/tabs/issue-icon-2.png': square('note-pencil-fill', '#ffd08a', '#ff9c54'),
  '/tabs/issue-icon-3.png': square('map-pin-fill', '#8fdcae', '#35b77f'),
  '/index/circle-add.png': plain('plus-bold', WHITE),
  '/tabs/scenic.png': plain('mountains', TAB),
  '/tabs/scenic-active.png': plain('mountains-fill', ACCENT),
  '/tabs/scenicDetail.png': plain('compass', TAB),
  '/tabs/scenicDetail-active.png': plain('compass-fill', ACCENT),
  '/tabs/guide.png': plain('map-trifold', TAB),
  '/tabs/guide-active.png': plain('map-trifold-fill', ACCENT),
  '/tabs/scenicShop.png': plain('handbag-simple', TAB),
  '/tabs/scenicShop-active.png': plain('handbag-simple-fill', ACCENT),
  '/tabs/scenicMy.png': plain('user', TAB),
  '/tabs/scenicMy-active.png': plain('user-fill', ACCENT),

  // start, login, update
  '/login/logo.png': () => logo(),
  '/login/logo2.png': loginLogo,
  '/login/logo-cloud.png': cloudLogo,
  '/version/img.png': update,
  '/version/close.png': plain('x-circle', WHITE),

  // home and search
  '/index/icon-pos.png': plain('map-pin-fill', WHITE),
  '/index/notice-icon.png': plain('megaphone-simple-fill', ACCENT),
  '/myPKG/search-icon.png': plain('magnifying-glass', GREY),
  '/myPKG/search-icon-white.png': plain('magnifying-glass', WHITE),
  '/myPKG/share-icon.png': plain('share-network', WHITE),
  '/hotel/cover.jpg': () => drawScene('hotel', 'cover', '', 'day'),

  // mine
  '/my/my_top_bg.png': () => header('mine', 375, 260, 'day'),
  '/my/my-bg.jpeg': () => header('settings', 375, 240, 'dawn'),

  // sharing
  '/shopPKG/share.svg': plain('share-fat', WHITE),
  '/shopPKG/link.png': round('link-bold', WHITE, GREEN),
  '/shopPKG/poster.png': round('image-fill', WHITE, ACCENT),
  '/shopPKG/close.svg': plain('x-circle', WHITE),
}
void BLUE
