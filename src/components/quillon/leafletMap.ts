import type { CircleMarker, Map } from 'leaflet'
import L from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { $config } from '@/common/config'

/** A map in a browser, drawn from the same records as the phone's own. Import it only when there is a map to draw. */

export interface MapPoint {
  latitude: number
  longitude: number
}

export interface MapMarker extends MapPoint {
  id: number
  iconPath?: string
  /** In px. */
  width?: number
  height?: number
  title?: string
}

export interface MapCircle extends MapPoint {
  /** In metres. */
  radius: number
  color?: string
  fillColor?: string
  strokeWidth?: number
}

export interface MapLine {
  points: MapPoint[]
  color?: string
  width?: number
}

export interface MapContent extends MapPoint {
  scale: number
  showLocation: boolean
  markers: MapMarker[]
  circles: MapCircle[]
  polyline: MapLine[]
}

export interface MapEvents {
  marker: (id: number) => void
  tap: (point: MapPoint) => void
  region: (centre: MapPoint & { scale: number }) => void
}

const at = ({ latitude, longitude }: MapPoint): [number, number] => [Number(latitude), Number(longitude)]
const pointOf = ({ lat, lng }: { lat: number, lng: number }): MapPoint => ({ latitude: lat, longitude: lng })

/** Without tiles: a plain ground whose grid moves along, so that distances can be seen. */
const Ground = L.GridLayer.extend({
  createTile() {
    const tile = document.createElement('div')
    tile.style.background = 'linear-gradient(90deg, #FFFFFF 6px, transparent 6px) 80px 0, linear-gradient(#FFFFFF 6px, transparent 6px) 0 150px, #E9EEEA'
    return tile
  },
}) as new () => L.GridLayer

function drawMarker({ iconPath, width = 30, height = 30, title = '', ...point }: MapMarker) {
  if (!iconPath) return L.circleMarker(at(point), { radius: 9, color: '#FFFFFF', weight: 3, fillColor: '#FC004C', fillOpacity: 1 })
  return L.marker(at(point), { title, icon: L.icon({ iconUrl: iconPath, iconSize: [width, height], iconAnchor: [width / 2, height] }) })
}

const here = (point: MapPoint): CircleMarker => L.circleMarker(at(point), { radius: 7, color: '#FFFFFF', weight: 3, fillColor: '#2F7BFF', fillOpacity: 1 })

export function drawMap(element: HTMLElement, { marker, tap, region }: MapEvents) {
  const map: Map = L.map(element, { zoomControl: false, attributionControl: false })
  const drawn = L.layerGroup().addTo(map)
  ;($config.mapTiles ? L.tileLayer($config.mapTiles) : new Ground()).addTo(map)

  let shown = ''
  map.on('click', ({ latlng }) => tap(pointOf(latlng)))
  map.on('moveend', () => region({ ...pointOf(map.getCenter()), scale: map.getZoom() }))

  return {
    show({ scale, showLocation, markers, circles, polyline, ...centre }: MapContent, position?: MapPoint) {
      // Only a new centre moves the map: where the user has dragged it to stays.
      const wanted = `${at(centre)},${scale}`
      if (wanted !== shown) map.setView(at(centre), scale, { animate: false })
      shown = wanted

      drawn.clearLayers()
      circles.forEach(({ radius, color = '#AACCEE', fillColor = color, strokeWidth = 1, ...middle }) =>
        L.circle(at(middle), { radius, color: color.slice(0, 7), fillColor: fillColor.slice(0, 7), fillOpacity: 0.2, weight: strokeWidth }).addTo(drawn))
      polyline.forEach(({ points, color = '#FC004C', width = 4 }) => L.polyline(points.map(at), { color, weight: width }).addTo(drawn))
      markers.forEach(one => drawMarker(one).on('click', (event) => {
        L.DomEvent.stop(event)
        marker(one.id)
      }).addTo(drawn))
      if (showLocation && position) here(position).addTo(drawn)
    },
    remove: () => map.remove(),
  }
}
