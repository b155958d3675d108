// What there is to capture on a machine without a display: two painted screens, and the windows on them.
import type { Capturable } from "./desktopCapturer";

/**
 * Told apart by position alone: two colours that swap places still compile.
 */
type Palette = [sky: string, glow: string, sun: string, far: string, near: string];

const DUSK: Palette = ["#3d3a66", "#e8a07c", "#ffe3b8", "#6a4f7a", "#372f52"];
const MORNING: Palette = ["#9cc7d6", "#f6dfc0", "#fff6e0", "#7fa69a", "#44706c"];

const SANS = "font-family='DM Sans, sans-serif'";

/** A window's or a screen's picture, 1280 by 720. */
const draw = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1280" height="720" viewBox="0 0 1280 720">${content}</svg>`;

/**
 * Painted from back to front: sky, sun, two hills, then two kites with their strings. The name
 * becomes the gradient's id, so it must differ between bays in one drawing: the first screen holds
 * "dusk" and, inside the photo's window, "photo".
 */
const bay = ([sky, glow, sun, far, near]: Palette, name: string) => `
  <linearGradient id="${name}" x2="0" y2="1"><stop stop-color="${sky}"/><stop offset=".75" stop-color="${glow}"/></linearGradient>
  <path d="M0 0h1280v720H0z" fill="url(#${name})"/>
  <circle cx="900" cy="400" r="70" fill="${sun}"/>
  <path d="M0 470Q180 350 380 440T760 430T1280 400V720H0z" fill="${far}"/>
  <path d="M0 590Q260 470 560 570T1280 520V720H0z" fill="${near}"/>
  <g fill="${sun}" stroke="${sun}" stroke-width="2">
    <path d="M300 150l34 40-34 60-34-60zM520 90l24 28-24 42-24-42z"/>
    <path d="M300 250q30 90-60 290M520 160q40 150-60 350" fill="none" opacity=".5"/>
  </g>`;

/**
 * The title bar takes the top 48 of the 720, and the content has to keep below it by itself. The
 * title goes in as markup, so it must not hold a bare "&" or "<".
 */
const frame = (title: string, paper: string, ink: string, content: string) => `
  <path d="M0 0h1280v720H0z" fill="${paper}"/>
  <path d="M0 0h1280v48H0z" fill="${ink}" opacity=".1"/>
  <g fill="${ink}" opacity=".35"><circle cx="28" cy="24" r="7"/><circle cx="52" cy="24" r="7"/><circle cx="76" cy="24" r="7"/></g>
  <text x="640" y="31" ${SANS} font-size="20" text-anchor="middle" fill="${ink}">${title}</text>
  ${content}`;

const CODE = `// Lights the lanterns along the path, one by one.
import { lanterns, path } from "./garden";

export async function lightThePath(evening: Evening) {
  const dark = lanterns.filter((each) => !each.lit);

  for (const lantern of dark) {
    await path.walkTo(lantern);
    lantern.light({ warmth: 0.8, flicker: true });
  }

  return evening.isReady && "Come outside!";
}`;

/**
 * The ampersands go first, or the "&lt;" made from a "<" would be escaped once more. The colours
 * come last, so that their own tags stay tags. Comments and strings are tried before keywords and
 * matched whole, so a keyword inside one gets no colour of its own. Only they fill the group
 * `quiet`.
 */
const colourful = (line: string) =>
  line
    .replaceAll("&", "&amp;")
    .replaceAll("<", "&lt;")
    .replace(
      /(\/\/.*|"[^"]*")|\b(import|from|export|async|function|const|for|of|await|return)\b/g,
      (word, quiet) => `<tspan fill="${quiet ? "#a9c08f" : "#f0a46c"}">${word}</tspan>`,
    );

/**
 * The first row stands at 112 and each next one 44 lower, so the thirteenth and last comes to 640,
 * within the 720. Without xml:space the indentation would collapse.
 */
const code = frame(
  "lanterns.ts",
  "#2a2530",
  "#efe6dc",
  `<g font-family="monospace" font-size="25" fill="#efe6dc">${CODE.split("\n")
    .map(
      (
        line,
        row,
      ) => `<text x="110" y="${112 + row * 44}" xml:space="preserve">${colourful(line)}</text>
      <text x="70" y="${112 + row * 44}" text-anchor="end" opacity=".35">${row + 1}</text>`,
    )
    .join("")}</g>`,
);

const STOPS = [
  "08:40  Train to the coast",
  "10:15  Along the cliffs",
  "13:00  Picnic at the lighthouse",
];

/**
 * Each dot lies 12 above the baseline of its stop, at about the middle of the letters: 268 and 280
 * for the first, 428 and 440 for the third.
 */
const notes = frame(
  "Saturday's walk",
  "#fbf5ea",
  "#4a3f35",
  `<g ${SANS} fill="#4a3f35" font-size="34">
    <text x="120" y="170" font-size="60" font-weight="600">Saturday's walk</text>
    ${STOPS.map((stop, row) => `<circle cx="132" cy="${268 + row * 80}" r="9" fill="#e08a4f"/><text x="168" y="${280 + row * 80}" xml:space="preserve">${stop}</text>`).join("")}
    <text x="120" y="560" opacity=".6">Bring the kite, and something warm.</text>
  </g>`,
);

/**
 * The bar leaves 672 of the height, so the view box cuts 24 off the bay at its top and bottom
 * instead of squeezing it.
 */
const photo = frame(
  "Kites over the bay.jpg",
  "#1f1d24",
  "#f3ece2",
  `<svg y="48" width="1280" height="672" viewBox="0 24 1280 672">${bay(MORNING, "photo")}</svg>`,
);

/**
 * The height follows from the width at 16 to 9: 800 wide is 450 high. The shadow is drawn first,
 * to lie beneath, and shows 1 at each side and 9 below.
 */
const placed = (window: string, x: number, y: number, width: number) => `
  <rect x="${x - 1}" y="${y + 5}" width="${width + 2}" height="${(width * 9) / 16 + 4}" rx="4" opacity=".3"/>
  <svg x="${x}" y="${y}" width="${width}" height="${(width * 9) / 16}" viewBox="0 0 1280 720">${window}</svg>`;

/**
 * Later windows cover earlier ones, and the strip along the top comes last, over them all.
 */
const screen = (wallpaper: string, ...windows: string[]) =>
  `${wallpaper}${windows.join("")}<path d="M0 0h1280v32H0z" opacity=".45"/>`;

const icon = (colour: string, sign: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32"><rect width="32" height="32" rx="8" fill="${colour}"/><path d="${sign}" fill="none" stroke="#fff" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/**
 * Encoded, because the "#" of a colour would otherwise end the address and begin a fragment.
 */
const address = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;

/**
 * The picture is only content and still needs draw around it, while the sign is a whole SVG
 * already. Without a sign the key `icon` is absent.
 */
const source = (id: string, name: string, picture: string, sign?: string): Capturable => ({
  id,
  name,
  thumbnail: address(draw(picture)),
  ...(sign && { icon: address(sign) }),
});

/**
 * The part of an id before its first colon is the type by which getSources filters.
 */
export const scenery: Capturable[] = [
  source(
    "screen:0:0",
    "Screen 1",
    screen(bay(DUSK, "dusk"), placed(photo, 700, 80, 500), placed(code, 90, 130, 840)),
  ),
  source("screen:1:0", "Screen 2", screen(bay(MORNING, "morning"), placed(notes, 240, 110, 800))),
  source("window:11:0", "lanterns.ts", code, icon("#5b4b7a", "M12 10l-6 6 6 6M20 10l6 6-6 6")),
  source("window:12:0", "Saturday's walk", notes, icon("#e08a4f", "M9 10h14M9 16h14M9 22h8")),
  source(
    "window:13:0",
    "Kites over the bay.jpg",
    photo,
    icon("#44706c", "M6 23l7-9 5 6 3-3 5 6zM22 10h.01"),
  ),
];
