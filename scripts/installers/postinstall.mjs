// After the packages are installed: fits those with native code to Electron's runtime.
import { spawnSync } from "node:child_process";
import { createRequire } from "node:module";

if (process.env.EAS_BUILD) {
  console.log("Phone app build (EAS): skipping the desktop app’s native setup.");
} else {
  const packager = createRequire(import.meta.url).resolve("electron-builder/cli.js");
  const step = spawnSync(process.execPath, [packager, "install-app-deps"], { stdio: "inherit" });
  process.exitCode = step.status ?? 1;
}
