import { app } from "electron";
import type { CardView } from "../../../bridge/records/CardView";
import { createLaunchWindow, handOff, type OpenApp } from "./launchWindow";

const TOTAL = 19.1 * 1024 * 1024;

function nextVersion(): string {
  const parts = app.getVersion().split(".");
  const [major = 0, minor = 0, patch = 0] = parts.map((part) => Number(part) || 0);
  return `${major}.${minor}.${patch + 1}`;
}

/** Plays every view of the card, for whoever works on its looks: `NIMBRO_UPDATER_PREVIEW=1`. */
export async function preview(openApp: OpenApp): Promise<void> {
  const card = createLaunchWindow();
  const version = nextVersion();

  async function play(view: CardView, ms: number): Promise<void> {
    if (card.window.isDestroyed()) return;
    card.show(view);
    await new Promise((resolve) => setTimeout(resolve, ms));
  }

  await play({ phase: "checking" }, 1600);
  for (let percent = 0; percent < 100; percent += 2) {
    const transferred = (TOTAL * percent) / 100;
    await play({ phase: "downloading", version, percent, transferred, total: TOTAL }, 110);
  }
  await play({ phase: "installing", version }, 110 + 900);
  await play({ phase: "done", version }, 1600);
  await play({ phase: "offline" }, 2400);
  handOff(card, openApp);
}
