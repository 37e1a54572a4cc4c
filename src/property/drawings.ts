/** Drawings of this line, as sources for `<image>` and for grounds. */
const draw = (
  box: string,
  body: string,
) => `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${body}</svg>`)}`

const tree = (
  x: number,
  size: number,
) => `<g transform="translate(${x} 146) scale(${size})" fill="#4E9F2A"><circle cy="-20" r="13"/><circle cx="-10" cy="-10" r="11"/><circle cx="10" cy="-10" r="11"/><path d="M-2-6h4V2h-4z" fill="#8A5A35"/></g>`

const house = (x: number, top: number, width: number, wall: string, shade: string) =>
  `<g transform="translate(${x} ${top})"><path fill="${wall}" d="M0 0h${width}v110H0z"/><path fill="${shade}" d="M${width - 9} 0h9v110h-9z"/><path fill="url(#w)" d="M5 6h${width - 18}v102H5z"/><rect x="-3" y="-5" width="${width
    + 6}" height="6" rx="1.5" fill="#C9744F"/></g>`

/** The estate as it lies behind the head of a page; its sky begins in `sky`. */
export const sky = '#3478B8'
export const estate = draw('0 0 390 146', `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${sky}"/><stop offset=".55" stop-color="#8CC6F0"/><stop offset="1" stop-color="#DDF1FB"/></linearGradient>
<pattern id="w" width="11.2" height="17" patternUnits="userSpaceOnUse"><path fill="#6FA9D2" d="M2 2h6.500v9H2z"/><path fill="#fff" fill-opacity=".85" d="M1 10h8.500v3.500H1z"/></pattern></defs>
<path fill="url(#s)" d="M0 0h390v146H0z"/><g fill="#fff" opacity=".75"><path d="M40 36a9 9 0 0 1 3-17 13 13 0 0 1 24-3 10 10 0 0 1 13 10 6 6 0 0 1-2 10zM312 26a7 7 0 0 1 2-13 10 10 0 0 1 19-2 8 8 0 0 1 10 8 5 5 0 0 1-1 7z"/></g>
<path fill="#A9D2EE" d="M0 146V84h28V66h34v24h26V72h30v74zM270 146V76h26V58h36v22h24v-8h34v74z"/>
${house(22, 74, 60, '#FBE6CF', '#E3BC9A')}${house(310, 72, 60, '#FBE6CF', '#E3BC9A')}${house(
  96,
  52,
  62,
  '#F6D9BE',
  '#E3BC9A',
)}${house(232, 58, 62, '#F6D9BE', '#E3BC9A')}${house(158, 34, 74, '#FFF1E0', '#EFD3B7')}
<path fill="#9CCB74" d="M0 138h390v8H0z"/>${tree(12, 1)}${tree(90, 0.8)}${tree(158, 0.6)}${tree(238, 0.8)}${tree(302, 0.7)}${tree(378, 1)}`)

export const tiles = {
  house: draw(
    '0 0 64 64',
    '<path fill="#FFD9B0" d="M12 28h40v28H12z"/><path fill="#FF7A4D" d="M32 8 6 30h52z"/><path fill="#8A5A35" d="M27 40h10v16H27z"/><path fill="#6FB6E8" d="M16 36h7v7h-7zM41 36h7v7h-7z"/>',
  ),
  car: draw(
    '0 0 64 64',
    '<path fill="#4C9BF0" d="M8 34q0-6 6-7l5-10q2-4 7-4h12q5 0 7 4l5 10q6 1 6 7v12H8z"/><path fill="#DDF0FF" d="m20 26 4-8h16l4 8z"/><path fill="#FFE08A" d="M12 34h7v5h-7zM45 34h7v5h-7z"/><path fill="#33485E" d="M11 46h10v6H11zM43 46h10v6H43z"/>',
  ),
  repair: draw(
    '0 0 64 64',
    '<path fill="#FFB347" d="M10 26h44v28H10z"/><path fill="#E8912A" d="M10 36h44v5H10z"/><path fill="none" stroke="#8A5A35" stroke-width="5" d="M24 26v-8h16v8"/><path fill="#fff" d="M28 34h8v9h-8z"/>',
  ),
  steward: draw(
    '0 0 64 64',
    '<path fill="#3F5B8C" d="M10 58q0-20 22-20t22 20z"/><path fill="#fff" d="m26 39 6 10 6-10z"/><path fill="#FC004C" d="m30 46 2-3 2 3-2 10z"/><circle cx="32" cy="24" r="13" fill="#FFD9B0"/><path fill="#4A342A" d="M18 24q0-16 14-16t14 16q-6-1-9-6-6 6-19 6z"/>',
  ),
  notice: draw(
    '0 0 64 64',
    '<path fill="#FF6B8E" d="M12 26h12l22-13v38L24 38H12q-4-6 0-12z"/><path fill="#FFB9CB" d="M46 13q6 19 0 38z"/><path fill="#C93A60" d="M18 38h9l4 15h-8z"/><path fill="none" stroke="#FFB347" stroke-width="4" stroke-linecap="round" d="m54 22 5-3M55 32h6M54 42l5 3"/>',
  ),
}
