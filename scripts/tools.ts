// The project's tools are started as scripts of Node, which works on every system without a shell.
import { spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { mkdirSync } from "node:fs";
import { join, resolve } from "node:path";

export const root = resolve(import.meta.dirname, "..");

export type Command = [program: string, ...args: string[]];

export const tools = {
  biome: "node_modules/@biomejs/biome/bin/biome",
  tsc: "node_modules/typescript/bin/tsc",
  vite: "node_modules/vite/bin/vite.js",
  vitest: "node_modules/vitest/vitest.mjs",
};

/** A place for what the commands keep between runs. */
export function cacheFile(name: string): string {
  const folder = join(root, "node_modules", ".cache", "nimbro");
  mkdirSync(folder, { recursive: true });
  return join(folder, name);
}

/** Runs a script on this console, and answers whether it went well. */
export const run = (...args: string[]): boolean =>
  spawnSync(process.execPath, args, { cwd: root, stdio: "inherit" }).status === 0;

/** Runs a script beside others, and answers what it had to say if it failed. */
export async function complaintOf(...args: string[]): Promise<string | null> {
  const child = spawn(process.execPath, args, { cwd: root });
  const output: Buffer[] = [];
  for (const stream of [child.stdout, child.stderr]) stream.on("data", (part) => output.push(part));
  const [code] = await once(child, "close");
  return code === 0 ? null : Buffer.concat(output).toString();
}

export const build = (): boolean =>
  run(tools.vite, "build", "--mode", "development", "--logLevel", "warn");
