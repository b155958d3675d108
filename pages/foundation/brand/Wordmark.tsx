/** The name in round strokes, in the colour of the text, with a firefly's light over the i. */
export function Wordmark({ height = 28 }: { height?: number }) {
  return (
    <svg viewBox="0 0 156 40" height={height} width={height * 3.9} role="img" aria-label="Nimbro">
      <g
        fill="none"
        stroke="currentColor"
        strokeWidth="5.6"
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        <path d="M3 36V7l21 29V7M36 18v18" />
        <path d="M47.5 36V24.5a7 7 0 0 1 14 0V36m0-11.5a7 7 0 0 1 14 0V36" />
        <path d="M87 5v21.8a9.4 9.4 0 1 0 0-.1" />
        <path d="M116 36v-9c0-6 3.5-9.4 9.5-9.4" />
        <circle cx="142" cy="26.8" r="9.4" />
      </g>
      <circle cx="36" cy="7.5" r="7.5" fill="var(--firefly-halo)" />
      <circle cx="36" cy="7.5" r="4" fill="var(--brand)" />
    </svg>
  );
}
