import { type ChildProcess, fork, type Serializable } from "node:child_process";
import { EventEmitter } from "node:events";
import { fileURLToPath } from "node:url";
import type { Offers } from "./offer";

/** Runs first in the new process, and gives it what Electron would. */
const BEGIN = fileURLToPath(new URL("../utility/begin.mjs", import.meta.url));

class UtilityProcess
  extends EventEmitter<{ message: [message: Electron.MessageEvent["data"]]; exit: [code: number] }>
  implements Offers<Electron.UtilityProcess, UtilityProcess>
{
  readonly #process: ChildProcess;

  constructor(script: string, args: string[]) {
    super();
    this.#process = fork(script, args, {
      execArgv: ["--import", BEGIN],
      serialization: "advanced",
    });
    this.#process.on("message", (message) => this.emit("message", message));
    this.#process.once("exit", (code) => this.emit("exit", code ?? 1));
  }

  postMessage(message: Serializable): void {
    if (this.#process.connected) this.#process.send(message);
  }

  kill = () => this.#process.kill();
}

export const utilityProcess = {
  /** The name is for the system's list of processes. */
  fork: (script: string, args: string[] = [], _options?: Electron.ForkOptions) =>
    new UtilityProcess(script, args),
};
