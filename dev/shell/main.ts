// Electron's program, stood in for: `node --import tsx dev/shell/main.ts [switches] [arguments]`.
//   --user-data-dir=<folder>   as in Electron
//   --headless                 without a display
//   --platform=<name>          what host and pages are told that they run on
//   --app=<folder>             the app to run, where it is not this project's own build
//   --installed=<folder>       as an installed app, whose resources lie there
// Started by `fork`, it is under its parent's control, and gets ready only when told to.
import { app, becomeReady } from "./api/app";
import { windowList } from "./api/BrowserWindow";
import { inner } from "./api/offer";
import { installedResources } from "./api/paths";
import { records } from "./api/records";
import { switchValue } from "./api/switches";
import type { Chromium } from "./browser/chromium";
import { serveControls } from "./control";
import { loadHost } from "./loadHost";
import { playTheSystem } from "./playTheSystem";
import { system } from "./system";
import { holdWait, skipWait, watchTimers } from "./timers";
import { standInForWindowsPrograms } from "./windowsPrograms";

const controlled = process.connected === true;
const headless = process.argv.includes("--headless");
const platform = switchValue("platform") ?? process.platform;

let starting: Promise<Chromium> | undefined;
let ending = false;

/**
 * Chromium writes a page's storage to disk only when it is closed in good order, and tells that it is
 * closed before it has done so.
 */
async function end(): Promise<void> {
  if (ending) return;
  ending = true;
  await starting?.then(({ context }) => context.close());
  process.exit();
}

app.once("quit", () => setImmediate(end));
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP", "disconnect"]) process.on(signal, end);

records.kept = controlled;
if (controlled) watchTimers();
else playTheSystem({ headless });

if (installedResources) Object.assign(process, { resourcesPath: installedResources });
if (platform === "win32") standInForWindowsPrograms(installedResources);

// Ready comes only after this, so a top-level `await app.whenReady()` hangs here as in Electron.
await loadHost(platform, { ownKeys: !controlled && !headless });

// A start that was refused the lock has quit by now, and is spared the browser.
if (!app[inner].ended) {
  const { startChromium } = await import("./browser/chromium");
  const { showWindow } = await import("./browser/view");
  starting = startChromium({ headless, drivable: controlled });
  const browser = await starting;
  browser.context.once("close", () => setImmediate(end));
  windowList.on("added", (window) => showWindow(window, browser, platform));

  if (controlled) {
    serveControls({ ...system, holdWait, skipWait, drivingAddress: browser.drivingAddress });
  } else {
    system.setDark(browser.prefersDark ?? false);
    becomeReady();
  }
}
