// Windows draws its three window buttons over the page, on a band of one colour. This keeps that
// colour the same as what the page shows beneath.
import { nimbro } from "../bridge";

type Color = [red: number, green: number, blue: number];
type ColorLayer = { color: Color; alpha: number };

/** Under the buttons. */
const SAMPLE = { fromRight: 60, fromTop: 14 };
/**
 * Nothing tells of a changed background, so the page is polled, less often while another window
 * has the focus.
 */
const EVERY_MS = { inFront: 250, behind: 1000 };
const SYMBOLS = { onLight: "#4A372B", onDark: "#E8DCD2" };
const LIGHT_ABOVE = 0.55;
const FAINTEST = 0.05;
const OPAQUE = 0.99;

/** Reads `rgb()` and `rgba()` only: a colour that is mixed in the styles counts as none. */
export function parse(text: string): ColorLayer | undefined {
  // Splitting at blanks, commas and slashes reads both `rgb(1, 2, 3)` and `rgb(1 2 3 / 0.5)`.
  // Without a match the channels stay NaN, and the text gives no layer.
  const pieces = /rgba?\(([^)]*)\)/.exec(text)?.[1]?.match(/[^\s,/]+/g) ?? [];
  const [red = Number.NaN, green = Number.NaN, blue = Number.NaN, alpha = 1] = pieces.map(Number);
  const color: Color = [red, green, blue];
  if (color.some(Number.isNaN)) return;
  return { color, alpha: Number.isNaN(alpha) ? 1 : alpha };
}

/**
 * Black at alpha 0.5 over white gives 127.5 in each channel, rounded only in `hex`.
 */
function blend(under: Color, { color, alpha }: ColorLayer): Color {
  const mixed = (channel: 0 | 1 | 2) => color[channel] * alpha + under[channel] * (1 - alpha);
  return [mixed(0), mixed(1), mixed(2)];
}

/** The backgrounds under a point of the window, blended. */
export function colorAt(x: number, y: number): Color | undefined {
  const layers: ColorLayer[] = [];
  for (const element of document.elementsFromPoint(x, y)) {
    const style = getComputedStyle(element);
    const opacity = Number(style.opacity || 1);
    const layer = parse(style.backgroundColor);
    // A missing layer and an alpha of 0 are both passed over, so the search goes on to what lies
    // beneath.
    if (style.visibility === "hidden" || opacity < FAINTEST || !layer?.alpha) continue;
    const alpha = layer.alpha * opacity;
    // Elements come topmost first, but blending starts at the bottom, so each goes in at the
    // front.
    layers.unshift({ color: layer.color, alpha });
    if (alpha >= OPAQUE) break;
  }
  const [lowest, ...higher] = layers;
  return lowest && higher.reduce(blend, lowest.color);
}

export const hex = (channel: number) =>
  Math.round(Math.min(255, Math.max(0, channel)))
    .toString(16)
    .padStart(2, "0");

/**
 * Weighs the channels by how bright they look, from 0 to 1: a grey of 128 gives about 0.5 and so
 * takes the symbols for dark.
 */
const isLight = ([red, green, blue]: Color) =>
  (0.299 * red + 0.587 * green + 0.114 * blue) / 255 > LIGHT_ABOVE;

export function startTitleBarColor(): () => void {
  let lastSent = "";
  let timer: number | undefined;

  function check(): void {
    const color = !document.hidden && colorAt(innerWidth - SAMPLE.fromRight, SAMPLE.fromTop);
    if (!color) return;
    const band = `#${color.map(hex).join("")}`;
    const symbols = isLight(color) ? SYMBOLS.onLight : SYMBOLS.onDark;
    // The host hears only of changes, however often the check runs.
    if (lastSent === band + symbols) return;
    lastSent = band + symbols;
    nimbro.window.setTitleBarColor(band, symbols);
  }

  function schedule(): void {
    // Events call this too: clearing first keeps it to one pending timer.
    window.clearTimeout(timer);
    if (document.hidden) return;
    timer = window.setTimeout(wake, document.hasFocus() ? EVERY_MS.inFront : EVERY_MS.behind);
  }

  function wake(): void {
    check();
    schedule();
  }

  const listening = new AbortController();
  const { signal } = listening;
  document.addEventListener("visibilitychange", wake, { signal });
  window.addEventListener("focus", wake, { signal });
  // Losing the focus only slows the pace, while gaining it also checks at once.
  window.addEventListener("blur", schedule, { signal });
  window.addEventListener("resize", check, { signal });
  schedule();

  // Both are needed: a timer left pending would wake and set the next one.
  return () => {
    listening.abort();
    window.clearTimeout(timer);
  };
}
