/** Things that are topped up, and how fast: small drawings in colour. */
const draw = (
  box: string,
  body: string,
) => `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${body}</svg>`)}`

export const drawings = {
  sim: draw(
    '0 0 42 32',
    '<defs><linearGradient id="gold" x2="1" y2="1"><stop stop-color="#FFE3A3"/><stop offset="1" stop-color="#E9A93C"/></linearGradient></defs><rect width="42" height="32" rx="7" fill="url(#gold)"/><g fill="none" stroke="#A86E12" stroke-opacity=".6" stroke-width="1.2"><rect x="14" y="9" width="14" height="14" rx="4"/><path d="M0 11h14M0 21h14M28 11h14M28 21h14M21 0v9M21 23v9"/></g>',
  ),
  electricity: draw(
    '0 0 42 32',
    '<rect x="3" width="36" height="32" rx="7" fill="#3E5C76"/><rect x="8" y="5" width="26" height="10" rx="2.5" fill="#D8F3E4"/><path d="M12 8v4M17 8v4M22 8v4M27 8v4" stroke="#1F7A55" stroke-width="2" stroke-linecap="round"/><path d="M22.5 17l-5 6.5h3.5L19.5 29l5.5-7h-3.7z" fill="#FFC23D"/>',
  ),
  gas: draw(
    '0 0 42 32',
    '<path d="M6 0v8M36 0v8" stroke="#F0A63A" stroke-width="5"/><rect x="1" y="5" width="40" height="27" rx="7" fill="#E8ECF2"/><rect x="7" y="9.5" width="28" height="8" rx="2" fill="#303133"/><path d="M11 11.5v4M16 11.5v4M21 11.5v4" stroke="#fff" stroke-width="1.8" stroke-linecap="round"/><path d="M26 11.5v4M31 11.5v4" stroke="#FF5C7F" stroke-width="1.8" stroke-linecap="round"/><path d="M21 19.5c2.8 2.4 4 4 4 5.9a4 4 0 0 1-8 0c0-1.2.6-2.1 1.4-2.9.3 1 .8 1.5 1.5 1.6-.2-1.8.2-3.3 1.1-4.6z" fill="#2D8CFF"/>',
  ),
  coin: draw(
    '0 0 42 32',
    '<circle cx="27" cy="17" r="14" fill="#E9A93C"/><circle cx="16" cy="16" r="15" fill="#FFD36B"/><circle cx="16" cy="16" r="11" fill="none" stroke="#D18B1F" stroke-width="1.6"/><path d="M16 9.5l2 4.2 4.6.6-3.4 3.1.9 4.6-4.1-2.3-4.1 2.3.9-4.6-3.4-3.1 4.6-.6z" fill="#D18B1F"/>',
  ),
  fast: draw(
    '0 0 32 32',
    '<path fill="#FF822D" d="M18.5 2L7 18h7l-1.5 12L25 13h-7.5z" stroke="#FF822D" stroke-width="1.5" stroke-linejoin="round"/>',
  ),
  slow: draw(
    '0 0 32 32',
    '<path fill="#A5DC3C" d="M7 23h6v4a1.5 1.5 0 0 1-1.5 1.5h-3A1.5 1.5 0 0 1 7 27zM19 23h6v4a1.5 1.5 0 0 1-1.5 1.5h-3A1.5 1.5 0 0 1 19 27zM26 24v-6a3 3 0 0 1 5 2.5c0 2.5-2 4-5 3.5z"/><path fill="#008463" d="M3 25C3 15 8 9 15 9s12 6 12 16z"/><path fill="#20C77C" d="M15 12l4 3.5-1.5 5h-5L11 15.5z"/><circle cx="28.8" cy="19.8" r=".8" fill="#1C1C1C"/>',
  ),
}
