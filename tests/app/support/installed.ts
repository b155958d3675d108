import { existsSync, mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { onTestFinished } from "vitest";
import { PUBLISHER, startFeed } from "../../../dev/feed/feed";
import { INSTALLER_NOTE } from "../../../dev/shell/windowsPrograms";
import type { Journey } from "./journey";

export const CHECK_TIMEOUT_MS = 5000;
export const OFFLINE_SHOWN_MS = 1800;

const readJson = (path: string): unknown =>
  existsSync(path) ? JSON.parse(readFileSync(path, "utf8")) : null;

/** The app as it is installed on Windows, and the feed that it takes its updates from. */
export async function installOnWindows(stage: Journey) {
  const feed = await startFeed();
  onTestFinished(feed.close);

  const resources = stage.dataFolder("resources");
  const certificate = join(resources, "feed.pem");
  const settings = { updaterCacheDirName: "updates", publisherName: [PUBLISHER] };
  mkdirSync(resources);
  writeFileSync(join(resources, "app-update.yml"), JSON.stringify(settings));
  writeFileSync(certificate, feed.certificate);

  return {
    feed,

    /** Answers while the card still waits for the feed, however slow the machine is. */
    async start(...args: string[]) {
      const letFeedAnswer = feed.holdAnswers();
      const app = await stage.start({
        platform: "win32",
        args: [`--installed=${resources}`, ...args],
        env: {
          NIMBRO_UPDATE_FEED: feed.address,
          NODE_EXTRA_CA_CERTS: certificate,
          LOCALAPPDATA: resources,
        },
        before: (system) => Promise.all([CHECK_TIMEOUT_MS, OFFLINE_SHOWN_MS].map(system.holdWait)),
      });
      return { app, letFeedAnswer };
    },

    /** The command line of the installer, once the app has started one. */
    startedInstaller: () => readJson(join(resources, INSTALLER_NOTE)),
    tries: () => readJson(join(stage.dataFolder(), "launch-update.json")),
  };
}
