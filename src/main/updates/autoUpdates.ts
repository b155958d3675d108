// The installed app keeps itself up to date: it downloads in the background, tells the pages, and
// installs when it quits or is asked to.
import { app, autoUpdater as electronUpdater } from "electron";
import updater, { type AppUpdater } from "electron-updater";
import { channelName } from "../../../bridge/contract";
import { sendToPages } from "../basics/events";
import { isMac } from "../basics/platform";
import { UPDATE_FEED } from "./feed";

const FIRST_CHECK = 30_000;
const CHECK_EVERY = 4 * 60 * 60_000;
/** An install that has not ended the app by now is not going to. */
const INSTALL_GRACE = 20_000;

const READY_CHANNEL = channelName(["updates", "onReady"]);

/** While the mark is set, no window hides instead of closing and no goodbye plays. */
interface QuitMark {
  markQuitting(): void;
  unmarkQuitting(): void;
}

let setUp: (QuitMark & { client: AppUpdater }) | null = null;
let readyVersion: string | null = null;
let checksStarted = false;
let installing = false;

/** Null where updates are not set up. */
export const updateClient = (): AppUpdater | null => setUp?.client ?? null;

export const updateReady = (): string | null => readyVersion;

function announce(version: string): void {
  readyVersion = version;
  sendToPages(READY_CHANNEL, version);
}

/**
 * Called once. The client's own checks stay as they come: the digest that the feed names, the
 * publisher's signature on Windows, and no step back to an older version.
 */
export function setUpUpdates(quitMark: QuitMark): void {
  if (!app.isPackaged || !UPDATE_FEED || isMac) return;
  // This getter makes the client.
  const client = updater.autoUpdater;
  setUp = { ...quitMark, client };

  // Left to itself it tells of every step, and of each error a second time.
  client.logger = { info() {}, warn: console.warn, error() {} };
  client.setFeedURL({ provider: "generic", url: UPDATE_FEED });
  client.autoDownload = true;
  client.autoInstallOnAppQuit = true;
  client.disableWebInstaller = true;
  client.on("error", (error) => console.error("Update check failed:", error.message));
  client.on("update-downloaded", ({ version }) => announce(version));
  electronUpdater.on("before-quit-for-update", quitMark.markQuitting);
}

/** What the feed has, and every failure, the client tells through its events. */
export async function askFeed(client: AppUpdater): Promise<"offered" | "none" | "failed"> {
  try {
    const answer = await client.checkForUpdates();
    answer?.downloadPromise?.catch(() => {});
    return answer?.isUpdateAvailable ? "offered" : "none";
  } catch {
    return "failed";
  }
}

function check(): void {
  if (setUp && readyVersion === null) askFeed(setUp.client);
}

export function startAutoUpdates(): void {
  if (!setUp) return;
  checksStarted = true;
  setTimeout(check, FIRST_CHECK);
  setInterval(check, CHECK_EVERY);
}

export function checkNow(): "checking" | "unavailable" {
  if (!checksStarted) return "unavailable";
  check();
  return "checking";
}

/** Quits, installs the ready update without a question, and starts the app again. */
export function restartToUpdate(ifStillRunning?: () => void): void {
  // Asked twice, the client forgets that it has started the installer, and starts another on quitting.
  if (!setUp || readyVersion === null || installing) return;
  const { client, markQuitting, unmarkQuitting } = setUp;
  installing = true;
  markQuitting();
  setTimeout(() => {
    installing = false;
    unmarkQuitting();
    ifStillRunning?.();
  }, INSTALL_GRACE);
  client.quitAndInstall(true, true);
}
