// Renders the pictures of the app and the tray from their drawings: `npm run icons`.
import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright-core";
import { findChromium } from "../dev/shell/browser/findChromium.mjs";

const resource = (name: string) => fileURLToPath(new URL(`../resources/${name}`, import.meta.url));

const drawing = (name: string, style: string) =>
  `<img style="position: fixed; ${style}"
    src="data:image/svg+xml;base64,${readFileSync(resource(name), "base64")}">`;

/** The firefly on a tile of night sky, which its light warms. */
const APP_ICON = `
  <div style="position: fixed; inset: 6%; border-radius: 22.5%; background:
    radial-gradient(circle at 30% 64%, #ffb03a80, 18%, transparent 62%),
    linear-gradient(#11142b, #28386b)"></div>
  ${drawing("firefly.svg", "left: 3.5%; top: 16%; width: 90%; rotate: -10deg")}`;

const TRAY = drawing("tray.svg", "inset: 0; width: 100%");

const PICTURES = [
  ["icon.png", 512, APP_ICON],
  ["trayTemplate.png", 16, TRAY],
  ["trayTemplate@2x.png", 32, TRAY],
] as const;

const executablePath = findChromium();
if (!executablePath) throw new Error("Chromium was not found: run `node scripts/setup.mjs`.");

// Chromium does not start with its sandbox for root.
const browser = await chromium.launch({
  executablePath,
  chromiumSandbox: process.getuid?.() !== 0,
});
try {
  for (const [name, size, html] of PICTURES) {
    const page = await browser.newPage({ viewport: { width: size, height: size } });
    await page.setContent(html);
    await page.screenshot({ path: resource(name), omitBackground: true });
  }
} finally {
  await browser.close();
}
