import { type ChildProcess, spawn } from "node:child_process";
import { createInterface } from "node:readline";
import { ownerOf, windowNumber, withChildren } from "./macProcesses";
import type { FromHelper, Wanted } from "./messages";
import { CHUNK_SECONDS, SAMPLE_RATE, tapReader } from "./tapReader";
import { findTapTool } from "./tapTool";

interface Listener {
  send(message: FromHelper): void;
  ended(): void;
}

/** How soon a program that has played nothing yet is asked about again. */
const AGAIN_MS = 1000;

/** With a window goes its program's sound; with a screen, all that plays but Nimbro. */
async function whoseSound({ sourceId, nimbroPids }: Wanted) {
  const window = windowNumber(sourceId);
  const owner = window && (await ownerOf(window));
  return owner && !nimbroPids.includes(owner)
    ? { scope: "app" as const, choice: "--include-processes", find: () => withChildren(owner) }
    : { scope: "computer" as const, choice: "--exclude-processes", find: async () => nimbroPids };
}

/** Gives back what ends the tool. All else ends with this process. */
export async function startTap(wanted: Wanted, { send, ended }: Listener): Promise<() => void> {
  const { scope, choice, find } = await whoseSound(wanted);
  const timing = ["--sample-rate", `${SAMPLE_RATE}`, "--chunk-duration", `${CHUNK_SECONDS}`];
  let tool: ChildProcess | undefined;
  let silent: number[] = [];
  const reader = tapReader(scope, send, (found) => {
    silent = found;
  });

  /** The tool refuses a list with a process that has never played: it is started again without. */
  function tap(among: readonly number[]): void {
    silent = [];
    const choices = among.length > 0 ? [choice, ...among.map(String)] : [];
    const started = spawn(findTapTool() ?? "audiotee", [...timing, ...choices], {
      stdio: ["ignore", "pipe", "pipe"],
    });
    tool = started;
    started.stdout.on("data", reader.takeSound);
    createInterface({ input: started.stderr }).on("line", reader.takeLine);
    started.once("error", ({ message }) => send({ type: "error", message }));
    started.once("close", (code) => {
      const rest = among.filter((pid) => !silent.includes(pid));
      if (rest.length === among.length) {
        reader.end();
        send({ type: "error", message: `stopped (${code ?? "signal"})` });
        ended();
      } else if (rest.length === 0 && scope === "app") {
        // With none to include, the tool would take everybody's sound.
        setTimeout(tapAll, AGAIN_MS);
      } else {
        tap(rest);
      }
    });
  }

  const tapAll = async () => tap(await find());
  await tapAll();
  return () => tool?.kill();
}
