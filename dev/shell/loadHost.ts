import Module, { createRequire, register, syncBuiltinESMExports } from "node:module";
import { join } from "node:path";
import url from "node:url";
import { manifest } from "./api/app";
import { appPath } from "./api/paths";
import * as electron from "./electron";

/** Whatever platform the host believes in, its files lie on this machine. */
function keepPathsReal(): void {
  const { fileURLToPath } = url;
  url.fileURLToPath = (address) => fileURLToPath(address);
  syncBuiltinESMExports();
}

/** The loader's hooks see only `import`: a package that calls `require("electron")` finds it here. */
function offerToRequire(): void {
  const require = createRequire(import.meta.url);
  const path = require.resolve("electron");
  require.cache[path] = Object.assign(new Module(path), { loaded: true, exports: electron });
}

/** Runs the built host, with the stand-in as its `electron`. */
export async function loadHost(platform: string): Promise<void> {
  const host = url.pathToFileURL(join(appPath, manifest.main)).href;
  const standIn = new URL("./electron.ts", import.meta.url).href;
  register("./hooks.mjs", import.meta.url, { data: { standIn, host, platform } });
  offerToRequire();
  if (platform !== process.platform) keepPathsReal();
  await import(host);
}
