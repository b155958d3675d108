import { readdirSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { RATE } from "../../../scripts/sounds/samples";
import { root } from "../../../scripts/tools";

/** Runs in the page. The sounds are the browser's own, and really play. */
function reportSounds(): void {
  window.Audio = class extends Audio {
    constructor(file = "") {
      super(file);
      console.debug("sound", "started", file);
      this.addEventListener("ended", () => console.debug("sound", "ended", file));
    }
  };
}

/** Hand `before` to each start: the lists then fill with the addresses of the app's sounds. */
export function listenToSounds() {
  const sounds = { started: [] as string[], ended: [] as string[] };

  async function before(_system: unknown, page: Page): Promise<void> {
    page.on("console", (message) => {
      const [word, what, file = ""] = message.text().split(" ");
      if (word === "sound" && (what === "started" || what === "ended")) sounds[what].push(file);
    });
    await page.addInitScript(reportSounds);
  }

  return { ...sounds, before };
}

/** The sound files of the build, each with the name that it had before the build added a hash. */
export const builtSounds = () =>
  readdirSync(join(root, "out", "pages", "assets"))
    .filter((file) => file.endsWith(".ogg"))
    .map((file) => ({ name: file.replace(/-[\w-]{8}\.ogg$/, ""), address: `assets/${file}` }));

/** A sound as the page gets it: fetched under its content policy, and decoded by its browser. */
export const decodeSound = (page: Page, address: string) =>
  page.evaluate(
    async ([address, rate]) => {
      const bytes = await (await fetch(address)).arrayBuffer();
      const sound = await new OfflineAudioContext(1, 1, rate).decodeAudioData(bytes);
      return sound.getChannelData(0);
    },
    [address, RATE] as const,
  );
