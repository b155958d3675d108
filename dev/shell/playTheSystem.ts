// When a person uses the app, no test plays the system. This does what a terminal can in its place.
import { existsSync, mkdirSync } from "node:fs";
import { dirname, join, parse } from "node:path";
import { pathToFileURL } from "node:url";
import { saveDialogs } from "./api/dialog";
import { notificationArea } from "./api/Notification";
import { outside } from "./api/shell";
import { openOutside } from "./openOutside";

/** Nobody was asked, so nothing is replaced. */
function freePath(wanted: string): string {
  const { dir, name, ext } = parse(wanted);
  mkdirSync(dir, { recursive: true });
  let path = wanted;
  for (let copy = 2; existsSync(path); copy++) path = join(dir, `${name} (${copy})${ext}`);
  return path;
}

export function playTheSystem({ headless }: { headless: boolean }): void {
  const open = headless ? (url: string) => console.log(`To open: ${url}`) : openOutside;
  outside.on("opened", open);
  outside.on("revealed", (path) => open(pathToFileURL(dirname(path)).href));
  saveDialogs.on("opened", ({ suggested, answer }) => answer(freePath(suggested)));
  // Quoted: others wrote these texts, and a terminal obeys control characters.
  notificationArea.on("shown", ({ title, body }) => console.log("Notification:", { title, body }));
}
