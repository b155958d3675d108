import { execFile } from "node:child_process";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { build, type Configuration, type PackagerOptions } from "electron-builder";
import { readBuildSettings } from "../buildSettings.ts";
import { root, tools } from "../tools.ts";
import { packSettings } from "./settings.ts";

interface Order {
  targets: PackagerOptions["targets"];
  /** Where the build's settings are read from. */
  env?: NodeJS.ProcessEnv;
  /** Laid over the settings of every pack. */
  changes?: Configuration;
}

/** Builds a release and packs it. Not by way of `out/`, where a development build may be in use. */
export async function pack({ targets, env = process.env, changes }: Order): Promise<void> {
  const built = mkdtempSync(join(tmpdir(), "nimbro-release-"));
  try {
    await promisify(execFile)(process.execPath, [tools.vite, "build", "--logLevel", "warn"], {
      cwd: root,
      env: { ...env, NODE_ENV: "production", NIMBRO_OUT: built },
    });
    const config = { ...packSettings(readBuildSettings(true, env), built), ...changes };
    await build({ projectDir: root, targets, config, publish: "never" });
  } finally {
    rmSync(built, { recursive: true, force: true });
  }
}
