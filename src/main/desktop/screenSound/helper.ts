// A process of its own, for one capture: it ends with it. It starts on macOS only.
import { readFailure } from "../../../../bridge/records/ErrorReport";
import { startTap } from "./macCapture";
import type { FromHelper, ToHelper, Wanted } from "./messages";

const { parentPort } = process;
const send = (message: FromHelper) => parentPort.postMessage(message);

let started = false;
let stopTap = () => {};

async function start(wanted: Wanted): Promise<void> {
  if (started) return;
  started = true;
  try {
    stopTap = await startTap(wanted, { send, ended: () => process.exit() });
  } catch (error) {
    send({ type: "error", message: readFailure(error).message || "capture failed" });
    process.exit();
  }
}

process.once("exit", () => stopTap());
process.once("SIGTERM", () => process.exit());

parentPort.on("message", ({ data }: { data: ToHelper }) => {
  if (data.type === "start") start(data);
  else process.exit();
});
