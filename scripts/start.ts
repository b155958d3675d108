// `npm start`: builds the app and opens it. Arguments go on to the app; with `--second` it is a second
// copy, with data of its own, that meets the first one on the same server.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { fillDemo, keepSignIns } from "../dev/server/demo.ts";
import { startServer } from "../dev/server/server.ts";
import { shellCommand } from "../dev/shell/command.ts";
import { hasDisplay } from "./display.ts";
import { findElectron } from "./electronProgram.ts";
import { makeOnce } from "./firstStart.ts";
import { build, type Command, root, run } from "./tools.ts";

const DATA = join(root, ".data");
const SECOND = "--second";
const END_SIGNALS = ["SIGINT", "SIGTERM", "SIGHUP"];

interface Ground {
  command: Command;
  /** By the variables that tell the app of them. */
  servers: Record<string, string>;
  /** The lines that say how to sign in. */
  welcome: string[];
}

function chooseCommand(): Command {
  const headless = !hasDisplay();
  const electron = headless ? null : findElectron();
  if (electron) return [...electron, root];

  if (!run("scripts/setup.mjs")) process.exit(1);
  console.log(
    headless
      ? "There is no display, so Nimbro runs headless in Chromium. Ctrl+C ends it."
      : "Electron's program can't be had here, so Nimbro opens in Chromium.",
  );
  const { execArgv, entry } = shellCommand;
  return [process.execPath, ...execArgv, entry, ...(headless ? ["--headless"] : [])];
}

/** Only in the first start: another build would pull the files from under the app that runs. */
async function layGround(): Promise<Ground> {
  console.log("Building ...");
  if (!build()) process.exit(1);
  const command = chooseCommand();
  const named = process.env.NIMBRO_SERVER;
  if (named) {
    return { command, servers: { NIMBRO_SERVER: named }, welcome: [`The server is ${named}.`] };
  }

  const server = await startServer({ port: 0 });
  const welcome = [`The stand-in server is at ${server.origin}.`, ...fillDemo(server)];
  keepSignIns(server, join(DATA, "sign-ins.json"));
  // It knows only GIFs of its own, and so is the service for them too.
  const servers = { NIMBRO_SERVER: server.origin, NIMBRO_GIF_SERVER: server.origin };
  return { command, servers, welcome };
}

/** Answers the app's exit code, and whether it was this console that ended it. */
async function runApp({ command: [program, ...args], servers }: Ground, given: string[]) {
  const app = spawn(
    program,
    [...args, `--user-data-dir=${join(DATA, "app")}`, ...given.filter((each) => each !== SECOND)],
    {
      cwd: root,
      stdio: "inherit",
      env: {
        ...process.env,
        ...(!process.env.NIMBRO_SERVER && servers),
        ...(given.includes(SECOND) && { NIMBRO_RUN: "second" }),
        // Set in the terminals of some editors, where it would turn Electron into plain Node.
        ELECTRON_RUN_AS_NODE: undefined,
      },
    },
  );
  const end = () => app.kill();
  for (const signal of END_SIGNALS) process.on(signal, end);
  const [code, signal] = await once(app, "exit");
  for (const signal of END_SIGNALS) process.off(signal, end);

  const crashed = code === null && !END_SIGNALS.includes(signal);
  if (crashed) console.error(`Nimbro ended with ${signal}.`);
  return { code: crashed ? 1 : (code ?? 0), interrupted: app.killed };
}

mkdirSync(DATA, { recursive: true });
const { made: ground, isFirst, isNeeded, released } = await makeOnce(DATA, layGround);
if (!isFirst)
  console.log("Another `npm start` is running: this one joins it, without a new build.");
console.log(["", ...ground.welcome, ""].join("\n"));

const { code, interrupted } = await runApp(ground, process.argv.slice(2));
if (isNeeded() && !interrupted) {
  console.log("Another `npm start` still uses this server, which stays until that one ends.");
  await released();
}
// The stand-in server ends with this process.
process.exit(code);
