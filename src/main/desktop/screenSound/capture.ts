// The host's side of the sound that goes with a shared screen. At most one capture runs.
import { app, utilityProcess, type WebContents } from "electron";
import { channelName } from "../../../../bridge/contract";
import type { ScreenSoundStart } from "../../../../bridge/records/ScreenSource";
import { reportProblem } from "../../reports/errorReports";
import { SCREEN_SOUND_SCRIPT } from "../../windows/appFiles";
import { whenPageGoes } from "../../windows/pageEnd";
import type { FromHelper, ToHelper } from "./messages";
import { screenSoundSupport } from "./support";

const FORMAT_WAIT_MS = 6000;
const KILL_AFTER_MS = 1500;

const CHUNK = channelName(["calls", "screenSound", "onChunk"]);
const ENDED = channelName(["calls", "screenSound", "onEnded"]);

interface Capture {
  /** The page that asked for it, and gets the sound. */
  owner: WebContents;
  stop(): void;
}

let running: Capture | null = null;

/** The processes whose sound no share may carry: else people in the call would hear themselves. */
function nimbroPids(): number[] {
  const all = app.getAppMetrics();
  const playing = all.filter(({ serviceName }) => serviceName === "audio.mojom.AudioService");
  const silenced = playing.length > 0 ? playing : all;
  return [...new Set([process.pid, ...silenced.map(({ pid }) => pid)])];
}

/** Stops the capture of this page, if it is the one that runs. */
export function stopScreenSound(owner: WebContents): undefined {
  if (running?.owner === owner) running.stop();
}

export async function startScreenSound(
  owner: WebContents,
  sourceId: string,
): Promise<ScreenSoundStart> {
  running?.stop();
  if (screenSoundSupport() !== "app") return { ok: false };

  const helper = utilityProcess.fork(SCREEN_SOUND_SCRIPT, [], {
    serviceName: "Nimbro screen sound",
  });
  const tell = (message: ToHelper) => helper.postMessage(message);

  return new Promise((answer) => {
    const capture: Capture = { owner, stop };
    const stopWatching = whenPageGoes(owner, stop);
    const patience = setTimeout(stop, FORMAT_WAIT_MS);
    let hasFormat = false;
    running = capture;
    tell({ type: "start", sourceId, nimbroPids: nimbroPids() });

    /** Says whether it was still the running one. */
    function letGo(): boolean {
      if (running !== capture) return false;
      running = null;
      clearTimeout(patience);
      stopWatching();
      // Counts only if there was no answer yet.
      answer({ ok: false });
      return true;
    }

    function stop(): void {
      if (!letGo()) return;
      tell({ type: "stop" });
      const kill = setTimeout(() => helper.kill(), KILL_AFTER_MS);
      helper.once("exit", () => clearTimeout(kill));
    }

    helper.on("message", (message: FromHelper) => {
      if (running !== capture) return;
      if (message.type === "chunk") {
        owner.send(CHUNK, message.data);
      } else if (message.type === "format") {
        hasFormat = true;
        clearTimeout(patience);
        answer({ ok: true, format: message.format });
      } else {
        console.warn("[screen sound]", message.message);
        reportProblem(`Screen sound: ${message.message}`, "screen sound");
        if (!hasFormat) stop();
      }
    });

    helper.once("exit", () => {
      letGo();
      // A page that has begun anew would take it for the end of its new sound.
      if (running?.owner !== owner && !owner.isDestroyed()) owner.send(ENDED, undefined);
    });
  });
}
