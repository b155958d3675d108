// My screen in the room of a call.
import type { Room } from "livekit-client";
import { readFailure } from "../../../../../bridge/records/ErrorReport";
import { nimbro } from "../../../../foundation/bridge";
import { isMac, isWeb } from "../../../../foundation/platform";
import type { ScreenChoice } from "../../records";
import { errText } from "../../reports";
import { clearProblem, showProblem, useCalls } from "../../store";
import { endOf, lifeWithin } from "./lifeWithin";
import { reportSharing } from "./reportSharing";
import { type CapturedScreen, captureScreen, sendScreen } from "./shareScreen";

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
  if (!isMac) return "Couldn't share your screen. Try again, or pick a different window.";
  const access = await nimbro.calls.screenAccess();
  if (access !== "granted") return REMEDY;
  return `Couldn't share your screen. ${REMEDY} (${name || "Error"})`;
}

interface Share {
  /** It ends with the call, if not before. */
  life: AbortController;
  screen: Promise<CapturedScreen>;
}

/** What I share, or am about to. Where the line drops, it waits for the next room. */
let latest: Share | undefined;

const stopSharing = () => latest?.life.abort();

function begin(screen: ScreenChoice): Share {
  stopSharing();
  const life = new AbortController();
  const share = { life, screen: captureScreen(life, screen) };
  // Whoever shows it hears of a failure.
  share.screen.catch(() => {});
  latest = share;
  const stop = useCalls.subscribe(({ room }) => {
    if (!room) life.abort();
  });
  life.signal.addEventListener("abort", () => {
    stop();
    latest = undefined;
    useCalls.setState({ sharing: false });
  });
  // Ends it at once where the call has ended meanwhile.
  useCalls.setState({ sharing: true });
  return share;
}

export function createCallScreen(room: Room, life: AbortSignal) {
  let isOpen = false;

  async function show(share: Share): Promise<void> {
    const shown = lifeWithin(AbortSignal.any([life, share.life.signal]));
    const over = endOf(shown);
    try {
      await sendScreen(room.localParticipant, shown, await share.screen);
      if (!shown.signal.aborted) reportSharing(shown.signal);
      await over;
    } catch (error) {
      const problem = await problemOf(error);
      if (problem && latest === share && !life.aborted) showProblem(problem);
    }
    if (!life.aborted) share.life.abort();
  }

  return {
    stopSharing,
    share(screen: ScreenChoice): void {
      clearProblem();
      const share = begin(screen);
      if (isOpen && !life.aborted) void show(share);
    },
    /** For a room that has connected. */
    open(): void {
      isOpen = true;
      if (latest) void show(latest);
    },
  };
}
