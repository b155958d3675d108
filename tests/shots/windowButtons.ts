// Windows and macOS lay their buttons over the page. These are drawn where the host has asked for
// them, and in its colours, so that a picture shows what they would cover or clash with.
import type { RunningApp } from "../app/support/launch";

const ABOVE_ALL = "position: fixed; z-index: 2147483647";

const ofWindows = ({ color, symbolColor, height }: Electron.TitleBarOverlayOptions) => `
  <svg width="138" height="${height}" viewBox="0 -5 138 10" fill="none" stroke="${symbolColor}"
    style="${ABOVE_ALL}; top: 0; right: 0; background: ${color}">
    <path d="M18 .5h10 M64.5 -4.5h9v9h-9z M110 -5l10 10 M120 -5l-10 10" />
  </svg>`;

const ofMac = ({ x, y }: Electron.Point) => `
  <svg width="52" height="12" style="${ABOVE_ALL}; top: ${y}px; left: ${x}px">
    <circle cx="6" cy="6" r="6" fill="#ff5f57" />
    <circle cx="26" cy="6" r="6" fill="#febc2e" />
    <circle cx="46" cy="6" r="6" fill="#28c840" />
  </svg>`;

export async function drawWindowButtons({ page, system }: RunningApp): Promise<void> {
  // A resize makes the page tell its colour at once; the answer shows that the host has heard it.
  await page.evaluate("dispatchEvent(new Event('resize')); nimbro.app.getSettings()");
  const [shown] = await system.windows();
  if (!shown) return;
  const lights = shown.options.trafficLightPosition;
  const drawing = shown.titleBar ? ofWindows(shown.titleBar) : lights && ofMac(lights);
  if (!drawing) return;
  // The system's buttons don't grow with the page.
  const unzoomed = `<div style="zoom: ${1 / shown.zoom}">${drawing}</div>`;
  await page.evaluate((html) => document.body.insertAdjacentHTML("beforeend", html), unzoomed);
}
