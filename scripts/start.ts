// `npm start`: builds the app and opens it. Arguments go on to the app; with `--second` it is a second
// copy, with data of its own, that meets the first one on the same server.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { fillDemo } from "../dev/server/demo.ts";
import { startServer } from "../dev/server/server.ts";
import { shellCommand } from "../dev/shell/command.ts";
import { electronProgram } from "./electronProgram.ts";
import { build, root, run } from "./tools.ts";

const DATA = join(root, ".data");
const SERVER_NOTE = join(DATA, "server.json");
const SECOND = "--second";

interface Demo {
  origin: string;
  /** The lines that say how to sign in. */
  welcome: string[];
}

/** The stand-in server of another `npm start`, while that runs. */
async function runningDemo(): Promise<Demo | null> {
  try {
    const demo: Demo = JSON.parse(readFileSync(SERVER_NOTE, "utf8"));
    await fetch(`${demo.origin}/status`, { signal: AbortSignal.timeout(2000) });
    return demo;
  } catch {
    return null;
  }
}

async function newDemo(): Promise<Demo> {
  const server = await startServer({ port: 0 });
  const demo = { origin: server.origin, welcome: fillDemo(server) };
  mkdirSync(DATA, { recursive: true });
  writeFileSync(SERVER_NOTE, JSON.stringify(demo), { mode: 0o600 });
  process.once("exit", () => rmSync(SERVER_NOTE, { force: true }));
  return demo;
}

async function demoServer(): Promise<string> {
  const { origin, welcome } = (await runningDemo()) ?? (await newDemo());
  console.log(["", `The stand-in server is at ${origin}.`, ...welcome, ""].join("\n"));
  return origin;
}

function chooseProgram(): { program: string; args: string[] } {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  const hasDisplay = process.platform !== "linux" || Boolean(DISPLAY || WAYLAND_DISPLAY);
  const electron = hasDisplay ? electronProgram() : null;
  if (electron) {
    // It does not start with its sandbox for root.
    return { program: electron, args: process.getuid?.() === 0 ? [root, "--no-sandbox"] : [root] };
  }

  if (!run("scripts/setup.mjs")) process.exit(1);
  console.log(
    hasDisplay
      ? "Electron's program can't be had here, so Nimbro opens in Chromium."
      : "There is no display, so Nimbro runs headless in Chromium. Ctrl+C ends it.",
  );
  const args = [...shellCommand.execArgv, shellCommand.entry];
  return { program: process.execPath, args: hasDisplay ? args : [...args, "--headless"] };
}

const given = process.argv.slice(2);
if (!build()) process.exit(1);
const { program, args } = chooseProgram();

const app = spawn(
  program,
  [...args, `--user-data-dir=${join(DATA, "app")}`, ...given.filter((each) => each !== SECOND)],
  {
    cwd: root,
    stdio: "inherit",
    env: {
      ...process.env,
      NIMBRO_SERVER: process.env.NIMBRO_SERVER || (await demoServer()),
      ...(given.includes(SECOND) && { NIMBRO_RUN: "second" }),
      // Set in the terminals of some editors, where it would turn Electron into plain Node.
      ELECTRON_RUN_AS_NODE: undefined,
    },
  },
);

for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => app.kill());
const [code] = await once(app, "exit");
// The stand-in server ends with this process.
process.exit(code ?? 0);
