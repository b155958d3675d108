import { mkdirSync } from "node:fs";
import { homedir } from "node:os";
import { join, resolve } from "node:path";
import { switchValue } from "./switches";

export const appPath = resolve(switchValue("app") ?? join(import.meta.dirname, "../../.."));

/** The resources folder of the installed app that this run plays, if it does. */
export const installedResources = switchValue("installed");

export const paths = {
  userData: resolve(switchValue("user-data-dir") ?? join(appPath, ".data", "app")),
  downloads: join(homedir(), "Downloads"),
};

/** A place for the stand-in's own files, in a corner of the data folder. */
export function ownPath(name: string): string {
  const folder = join(paths.userData, "shell");
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  return join(folder, name);
}
