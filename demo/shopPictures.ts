/*
 * Draws a shop's counter as one SVG out of icons, lights and shadows, and hands out its address.
 * `shopScene` puts a drawing function into the shared `servicePictures` and returns the URL at
 * once; the markup is made only when that function is called. The small helpers give fragments
 * that work only inside `draw`, which defines the gradients they refer to.
 */
import { createRequire } from 'node:module'
import { $config } from '@/common/config'
import { servicePictures } from './pictures'

// The pictures that shopkeepers have taken of their counters.

const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as { icons: Record<string, { body: string } | undefined> }

/**
 * `x` and `y` are the upper left corner, not the middle. An unknown icon leaves an empty spot
 * instead of breaking the whole scene.
 */
const put = (name: string, x: number, y: number, size: number) => `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[name]?.body ?? ''}</svg>`

const light = (x: number, y: number, size: number) => `<circle cx="${x}" cy="${y}" r="${size}" fill="url(#light)"/>`
/**
 * Here `x` is the middle, so it has to follow the icon above it: the main one starts at 134 and is
 * 126 wide, which puts its middle at 197, and its shadow lies at 196.
 */
const shadow = (x: number, width: number) => `<ellipse cx="${x}" cy="171" rx="${width}" ry="${width / 7}" fill="#5a2a12" opacity=".45"/>`
/**
 * Ten lines from x 8 to 386, within the width of 390. They run down to 150, and the counter,
 * painted later from 146 on, hides their ends.
 */
const boards = Array.from({ length: 10 }, (_, at) => `<path d="M${8 + at * 42} 0v150" stroke="#2a120d" stroke-opacity=".35" stroke-width="1.5"/>`).join('')

/** Lanterns over a wooden counter, with what the shop is known for. */
const draw = (main: string, side: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="780" height="428" viewBox="0 0 390 214"><defs>
<linearGradient id="wall" x2="0" y2="1"><stop stop-color="#3b1c16"/><stop offset=".75" stop-color="#8a4425"/></linearGradient>
<linearGradient id="counter" x2="0" y2="1"><stop stop-color="#d98d4e"/><stop offset="1" stop-color="#a85c2c"/></linearGradient>
<radialGradient id="light"><stop stop-color="#ffd98a" stop-opacity=".95"/><stop offset=".35" stop-color="#ffb04a" stop-opacity=".45"/><stop offset="1" stop-color="#ff9a3d" stop-opacity="0"/></radialGradient>
<filter id="far"><feGaussianBlur stdDeviation="1.6"/></filter></defs><rect width="390" height="214" fill="url(#wall)"/>${boards}
<g filter="url(#far)"><rect x="206" y="96" width="200" height="5" fill="#c47a43"/>${put('teapot', 250, 62, 36)}${put('jar', 300, 63, 33)}${put('potted-plant', 338, 58, 40)}</g>
${light(60, 70, 90)}${light(148, 52, 80)}${light(312, 40, 55)}<path d="M60 0v44M148 0v28" stroke="#1d0c08" stroke-width="1.5"/>${put('red-paper-lantern', 34, 42, 52)}${put('red-paper-lantern', 124, 24, 48)}
<rect y="146" width="390" height="70" fill="url(#counter)"/><rect y="146" width="390" height="3" fill="#f0b577"/>
${shadow(196, 66)}${shadow(300, 38)}${shadow(86, 38)}${put(main, 134, 52, 126)}${put(side, 264, 106, 68)}${put('teacup-without-handle', 58, 118, 56)}</svg>`

/** The address of such a picture; `main` and `side` are names of icons. */
export function shopScene(main: string, side: string) {
  // The name holds both icons, so shops with the same pair share one entry and one identical
  // picture.
  const name = `counter-${main}-${side}`
  servicePictures[name] = () => draw(main, side)
  return `${$config.img_url_service}shops/${name}.svg`
}
