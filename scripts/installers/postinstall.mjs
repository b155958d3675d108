// After the packages are installed: fits those with native code to Electron's runtime.
import { spawnSync } from "node:child_process";
import { copyFileSync, existsSync } from "node:fs";
import { createRequire } from "node:module";
import { dirname, join } from "node:path";

const { resolve } = createRequire(import.meta.url);

/** This program runs in Electron as it comes. Only by such a name is it spared being compiled. */
function nameKeyboardHook() {
  const { platform, arch } = process;
  const folder = join(dirname(resolve("uiohook-napi")), "../prebuilds", `${platform}-${arch}`);
  const program = join(folder, "uiohook-napi.node");
  const name = arch === "arm64" ? "node.napi.armv8.node" : "node.napi.node";
  if (existsSync(program)) copyFileSync(program, join(folder, name));
}

if (process.env.EAS_BUILD) {
  console.log("Phone app build (EAS): skipping the desktop app’s native setup.");
} else {
  nameKeyboardHook();
  const packager = resolve("electron-builder/cli.js");
  const step = spawnSync(process.execPath, [packager, "install-app-deps"], { stdio: "inherit" });
  process.exitCode = step.status ?? 1;
}
