import {
  map as createMap,
  type Map as LeafletMap,
  latLngBounds,
  type PanInsideOptions,
  type TileEvent,
  tileLayer,
} from 'leaflet'
import { onMounted, onUnmounted, type ShallowRef, shallowRef } from 'vue'
import { processEnv } from '@/process.env'
import { toLatLng } from './geometry'
import type { Point } from './types'

interface Options {
  zoom(): number
  onTap(point: Point): void
  /** The visitor has dragged or zoomed, and the map has come to rest. */
  onMoved(center: Point): void
  onZoomed(zoom: number): void
}

/**
 * Each tile reaches a point over the next: where a map begins between two pixels, what lies below
 * would show along their edges. The library adds up the colours there, which would shine.
 */
const overlap = ({ tile }: TileEvent) =>
  Object.assign(tile.style, { width: '257px', height: '257px', mixBlendMode: 'normal' })

/** A map in an element, for as long as the calling component lives. It appears with its first view. */
export function useMap(element: Readonly<ShallowRef<HTMLElement | null>>, options: Options) {
  const map = shallowRef<LeafletMap>()
  let instance: LeafletMap | undefined
  let byHand = false
  let isZooming = false
  /** A view that has to wait: for a size, as on a covered page, or for the end of a zoom. */
  let wanted: ((map: LeafletMap) => void) | undefined

  function show(view: (map: LeafletMap) => void) {
    wanted = view
    if (!instance || isZooming || !element.value?.clientHeight) return
    wanted = undefined
    byHand = false
    view(instance.invalidateSize())
    map.value = instance
  }

  const moveTo = (point: Point, zoom?: number) =>
    show((view) => view.setView(toLatLng(point), zoom ?? view.getZoom() ?? options.zoom()))

  function fit(points: readonly Point[], margin = 15, maxZoom = 16) {
    if (!points.length) return
    const bounds = latLngBounds(points.map(toLatLng))
    show((view) => view.fitBounds(bounds, { padding: [margin, margin], maxZoom }))
  }

  /** Moves the view as little as brings a point inside a padding. */
  const reveal = (point: Point, padding: PanInsideOptions) =>
    show((view) => view.panInside(toLatLng(point), padding))

  const sizes = new ResizeObserver(() => {
    if (wanted) show(wanted)
    else if (element.value?.clientHeight) instance?.invalidateSize()
  })

  onMounted(() => {
    if (!element.value) return
    const created = createMap(element.value, {
      layers: [tileLayer(processEnv.MAP_TILES).on('tileloadstart', overlap)],
      minZoom: 4,
      maxZoom: 18,
      zoomControl: false,
      attributionControl: false,
      trackResize: false,
    })
    const touch = () => {
      byHand = true
    }
    created.on('dragstart dblclick keydown', touch)
    element.value.addEventListener('wheel', touch, { passive: true })
    element.value.addEventListener('touchmove', touch, { passive: true })
    created.on('click', ({ latlng }) =>
      options.onTap({ latitude: latlng.lat, longitude: latlng.lng }),
    )
    created.on('zoomanim', () => {
      isZooming = true
    })
    created.on('zoomend', () => {
      isZooming = false
      options.onZoomed(created.getZoom())
      if (wanted) show(wanted)
    })
    created.on('moveend', () => {
      if (!byHand) return
      byHand = false
      const { lat, lng } = created.getCenter().wrap()
      options.onMoved({ latitude: lat, longitude: lng })
    })
    instance = created
    sizes.observe(element.value)
    if (wanted) show(wanted)
  })

  onUnmounted(() => {
    sizes.disconnect()
    // A zoom that is under way ends by a timer, which the library forgets when it removes a map.
    if (instance) Object.assign(instance, { _animatingZoom: false }).remove()
    instance = undefined
  })

  return { map, moveTo, fit, reveal }
}
