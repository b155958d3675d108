// My screen in the room of a call.
import type { Room } from "livekit-client";
import { readFailure } from "../../../../../bridge/records/ErrorReport";
import { nimbro } from "../../../../foundation/bridge";
import { isMac, isWeb } from "../../../../foundation/platform";
import type { ScreenChoice } from "../../records";
import { errText } from "../../reports";
import { clearProblem, countTick, showProblem, useCalls } from "../../store";
import { lifeWithin } from "./lifeWithin";
import { reportSharing } from "./reportSharing";
import { shareScreen } from "./shareScreen";

const TRY_ANOTHER = "Couldn't share your screen. Try again, or pick a different window.";
const REMEDY =
  "In System Settings → Privacy & Security → Screen & System Audio Recording, remove Nimbro with the – button, add it again with +, then quit and reopen Nimbro.";

/** Null for what somebody has chosen not to do. */
async function problemOf(error: unknown): Promise<string | null> {
  const { name } = readFailure(error);
  if (isWeb) {
    if (name === "NotAllowedError" || name === "AbortError") return null;
    return "Couldn't share your screen. Try again, or pick something else to share.";
  }
  console.warn("[screen share] could not start", errText(error));
  if (!isMac) return TRY_ANOTHER;
  const access = await nimbro.calls.screenAccess();
  if (access !== "granted") return REMEDY;
  return `Couldn't share your screen. ${REMEDY} (${name || "Error"})`;
}

export function createCallScreen(room: Room, life: AbortSignal) {
  /** The share that is on, or on its way. */
  let latest: AbortController | undefined;

  function noteSwitch(screen?: boolean): void {
    if (useCalls.getState().room !== room) return;
    useCalls.setState(({ switching }) => ({ switching: { ...switching, screen } }));
    countTick();
  }

  function stopSharing(): void {
    latest?.abort();
    latest = undefined;
    noteSwitch();
  }

  async function share(screen: ScreenChoice): Promise<void> {
    // The line has dropped while the picker was open.
    if (life.aborted) return showProblem(TRY_ANOTHER);
    stopSharing();
    const mine = lifeWithin(life);
    latest = mine;
    noteSwitch(true);
    try {
      await shareScreen(room.localParticipant, mine, screen);
      if (mine.signal.aborted) return;
      clearProblem();
      reportSharing(mine.signal);
    } catch (error) {
      const problem = await problemOf(error);
      if (problem && latest === mine && !life.aborted) showProblem(problem);
    } finally {
      if (latest === mine) noteSwitch();
    }
  }

  return { share, stopSharing };
}
