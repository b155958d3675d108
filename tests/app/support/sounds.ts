import type { Page } from "playwright-core";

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
