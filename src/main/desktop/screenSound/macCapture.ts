import { type ChildProcess, spawn } from "node:child_process";
import { createInterface } from "node:readline";
import { ownerOf, windowNumber, withChildren } from "./macProcesses";
import type { FromHelper } from "./messages";
import { CHUNK_SECONDS, SAMPLE_RATE, tapReader } from "./tapReader";
import { findTapTool } from "./tapTool";

export interface Wanted {
  sourceId: string;
  nimbroPids: number[];
}

interface Listener {
  send(message: FromHelper): void;
  ended(): void;
}

/** With a window goes its program's sound; with a screen, all that plays but Nimbro. */
async function whoseSound({ sourceId, nimbroPids }: Wanted) {
  const window = windowNumber(sourceId);
  const owner = window && (await ownerOf(window));
  return owner && !nimbroPids.includes(owner)
    ? { scope: "app" as const, choice: "--include-processes", pids: await withChildren(owner) }
    : { scope: "computer" as const, choice: "--exclude-processes", pids: nimbroPids };
}

/** Gives back the end of the capture. */
export async function startTap(wanted: Wanted, { send, ended }: Listener) {
  const { scope, choice, pids } = await whoseSound(wanted);
  const timing = ["--sample-rate", `${SAMPLE_RATE}`, "--chunk-duration", `${CHUNK_SECONDS}`];
  let silent: number[] = [];
  const reader = tapReader(scope, send, (found) => {
    silent = found;
  });

  /** The tool refuses a list with a process that has never played: it is started again without. */
  function tap(among: readonly number[]): ChildProcess {
    const choices = among.length > 0 ? [choice, ...among.map(String)] : [];
    const started = spawn(findTapTool() ?? "audiotee", [...timing, ...choices], {
      stdio: ["ignore", "pipe", "pipe"],
    });
    started.stdout.on("data", reader.takeSound);
    createInterface({ input: started.stderr }).on("line", reader.takeLine);
    started.once("error", ({ message }) => send({ type: "error", message }));
    started.once("close", (code) => {
      const rest = among.filter((pid) => !silent.includes(pid));
      // With none to include, the tool would take everybody's sound.
      const isSilent = rest.length === 0 && scope === "app";
      if (rest.length < among.length && !isSilent) {
        tool = tap(rest);
        return;
      }
      reader.end();
      const message = isSilent ? "the app is silent" : `stopped (${code ?? "signal"})`;
      send({ type: "error", message });
      ended();
    });
    return started;
  }

  let tool = tap(pids);
  return () => tool.kill();
}
