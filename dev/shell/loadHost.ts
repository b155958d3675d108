import Module, { register, syncBuiltinESMExports } from "node:module";
import os from "node:os";
import { join } from "node:path";
import url from "node:url";
import { manifest } from "./api/app";
import * as keyboardHook from "./api/keyboardHook";
import { appPath } from "./api/paths";
import * as windowCalls from "./api/windowCalls";
import * as electron from "./electron";

/** Whatever platform the host believes in, its files lie on this machine. */
function keepPathsReal(): void {
  const { fileURLToPath } = url;
  url.fileURLToPath = (address) => fileURLToPath(address);
  syncBuiltinESMExports();
}

/** A new macOS, which can do all that the host may ask of it. */
function playNewMac(): void {
  os.release = () => "25.0.0";
  syncBuiltinESMExports();
}

/** The loader's hooks see only `import`: whoever calls `require` finds these here. */
const PLAYED = new Map<unknown, object>([
  ["electron", electron],
  ["koffi", windowCalls],
  ["uiohook-napi", keyboardHook],
]);

function offerToRequire(): void {
  Module.prototype.require = new Proxy(Module.prototype.require, {
    apply: (require, self, args) => PLAYED.get(args[0]) ?? Reflect.apply(require, self, args),
  });
}

/**
 * Runs the built host, with the stand-in as its `electron`. With `ownKeys` it hears the real keyboard.
 */
export async function loadHost(platform: string, { ownKeys = false } = {}): Promise<void> {
  if (ownKeys) PLAYED.delete("uiohook-napi");
  const host = url.pathToFileURL(join(appPath, manifest.main)).href;
  const standIn = new URL("./electron.ts", import.meta.url).href;
  register("./hooks.mjs", import.meta.url, { data: { standIn, host, platform } });
  offerToRequire();
  if (platform !== process.platform) keepPathsReal();
  if (platform === "darwin") playNewMac();
  await import(host);
}
