import type { Map } from 'leaflet'
import L from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { $config } from '../config'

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

const at = ({ latitude, longitude }: MapPoint): [number, number] => [Number(latitude), Number(longitude)]

/** A town of blocks, in pixels of zoom 15, turned a little. */
const block = { width: 112, height: 80, turn: -0.28 }

/** A random-looking number from 0 to 1, the same each time for the same block. */
const chance = (column: number, row: number) => Math.abs(Math.sin(column * 127.1 + row * 311.7) * 43758.5) % 1

function drawBlock(context: CanvasRenderingContext2D, x: number, y: number, column: number, row: number, withHouses: boolean) {
  const { width, height } = block
  const fill = (colour: string, ...place: [number, number, number, number]) => {
    context.fillStyle = colour
    context.fillRect(...place)
  }
  // A river between the streets, and a main road now and then.
  if (column % 14 === 0) return fill('#CFE3F2', x, y, width + 1, height + 1)
  const street = row % 6 === 0 ? 14 : 6
  if (row % 6 === 0) fill('#FDF0D0', x, y, width + 1, street)
  const kind = chance(column, row)
  fill(kind < 0.08 ? '#DDEEDB' : kind > 0.95 ? '#EAF1F6' : '#F2F3F2', x + 5, y + street, width - 5, height - street)
  if (!withHouses || kind < 0.08) return
  for (let at = 0; at < 16; at++) {
    const size = chance(column + at, row - at * 3)
    if (size > 0.3) fill('#E6E9EB', x + 13 + at % 4 * 25, y + street + 8 + Math.floor(at / 4) * 15, 8 + size * 11, 6)
  }
}

/** What is drawn where no map tiles are set: a pale town that exists nowhere, so that distances can be seen. */
const Ground = L.GridLayer.extend({
  createTile({ x, y, z }: L.Coords) {
    const tile = document.createElement('canvas')
    const sharp = Math.ceil(window.devicePixelRatio)
    const size = 256
    tile.width = tile.height = size * sharp
    const context = tile.getContext('2d')
    if (!context) return tile
    context.fillStyle = z < 13 ? '#F2F3F2' : '#FFFFFF'
    context.fillRect(0, 0, tile.width, tile.height)
    if (z < 13) return tile

    const scale = 2 ** (z - 15)
    const [cos, sin] = [Math.cos(block.turn), Math.sin(block.turn)]
    const [left, top] = [(x + 0.5) * size / scale, (y + 0.5) * size / scale]
    const column = Math.floor((left * cos + top * sin) / block.width)
    const row = Math.floor((top * cos - left * sin) / block.height)
    // Counted from the block in the tile's middle: the town's own numbers are too large to draw with.
    const [startX, startY] = [column * block.width, row * block.height]
    const factor = scale * sharp
    context.setTransform(
      factor * cos,
      factor * sin,
      -factor * sin,
      factor * cos,
      (startX * cos - startY * sin - left) * factor + tile.width / 2,
      (startX * sin + startY * cos - top) * factor + tile.height / 2,
    )
    const reach = Math.ceil(size * 0.71 / scale / block.height) + 1
    for (let down = -reach; down <= reach; down++) {
      for (let across = -reach; across <= reach; across++) drawBlock(
        context,
        across * block.width,
        down * block.height,
        column + across,
        row + down,
        z > 13,
      )
    }
    return tile
  },
}) as new () => L.GridLayer

function drawMarker({ iconPath, width = 30, height = 30, title = '', ...point }: MapMarker) {
  if (!iconPath) return L.circleMarker(at(point), { radius: 9, color: '#FFFFFF', weight: 3, fillColor: '#FC004C', fillOpacity: 1 })
  return L.marker(at(point), { title, icon: L.icon({ iconUrl: iconPath, iconSize: [width, height], iconAnchor: [width / 2, height] }) })
}

/** Where the user is: a blue dot in its halo. */
const here = (point: MapPoint) => [
  L.circleMarker(at(point), { radius: 17, stroke: false, fillColor: '#3B8CFF', fillOpacity: 0.18, interactive: false }),
  L.circleMarker(at(point), { radius: 8, color: '#FFFFFF', weight: 3, fillColor: '#2F7DF6', fillOpacity: 1, interactive: false }),
]

/** `choose` is told a marker's id when it is tapped. */
export function drawMap(element: HTMLElement, choose?: (id: number) => void) {
  const map: Map = L.map(element, { zoomControl: false, attributionControl: false })
  const drawn = L.layerGroup().addTo(map)
  ;($config.mapTiles ? L.tileLayer($config.mapTiles) : new Ground()).addTo(map)

  let shown = ''

  return {
    show({ scale, showLocation, markers, circles, polyline, ...centre }: MapContent, position?: MapPoint) {
      // Only a new centre moves the map: where the user has dragged it to stays.
      const wanted = `${at(centre)},${scale}`
      if (wanted !== shown) map.setView(at(centre), scale, { animate: false })
      shown = wanted

      drawn.clearLayers()
      circles.forEach(({ radius, color = '#AACCEE', fillColor = color, strokeWidth = 1, ...middle }) =>
        L
          .circle(at(middle), { radius, color: color.slice(0, 7), fillColor: fillColor.slice(0, 7), fillOpacity: 0.2, weight: strokeWidth })
          .addTo(drawn))
      polyline.forEach(({ points, color = '#FC004C', width = 4 }) => L.polyline(points.map(at), { color, weight: width }).addTo(drawn))
      markers.forEach(one => drawMarker(one).on('click', (event) => {
        L.DomEvent.stop(event)
        choose?.(one.id)
      }).addTo(drawn))
      if (showLocation && position) here(position).forEach(dot => dot.addTo(drawn))
    },
    remove: () => map.remove(),
  }
}
