// The microphone goes by a key that works everywhere on the computer.
import type { PttStart } from "../../../../bridge/groups/ptt";
import { nimbro } from "../../../foundation/bridge";
import { getCallPrefs, onCallPrefsChange } from "../../../foundation/devices/callPrefs";
import { whileWanted } from "../../../foundation/lateAnswers";
import { playPtt, preloadPtt } from "../../../foundation/sounds/pushToTalk";
import { showProblem, useCalls } from "../store";
import type { RoomDevices } from "./devices";

/** A little more than the last word is sent. */
const RELEASE_MS = 150;

const UNAVAILABLE = "Push to talk isn't working on this computer, so your microphone is on.";

/** Somebody who comes back `muted` stays so, whether the key works or not. */
export function followPushToTalk({ turn }: RoomDevices, life: AbortSignal, muted: boolean): void {
  let mode = "open";
  let key = "";
  /** The key is watched, and the microphone goes by it. */
  let live = false;
  let release: ReturnType<typeof setTimeout> | undefined;
  let dropAnswer = () => {};

  const hold = (held: boolean) =>
    useCalls.setState(({ ptt }) => ({ ptt: ptt && { ...ptt, held } }));

  function arm(status: PttStart, staysMuted: boolean): void {
    clearTimeout(release);
    live = status === "ok";
    useCalls.setState({ ptt: { label: getCallPrefs().pttLabel, held: false, status } });
    const opens = !live && !staysMuted;
    void turn("microphone", opens);
    if (opens && status === "unavailable") showProblem(UNAVAILABLE);
  }

  function apply(staysMuted = false): void {
    const { inputMode, pttKey, pttSound } = getCallPrefs();
    if (inputMode === mode && pttKey === key) return;
    const wasPushed = mode === "ptt";
    [mode, key] = [inputMode, pttKey];
    dropAnswer();
    if (inputMode === "ptt") {
      preloadPtt(pttSound);
      dropAnswer = whileWanted(nimbro.ptt.start(pttKey), (status) => arm(status, staysMuted));
      return;
    }
    nimbro.ptt.stop();
    clearTimeout(release);
    live = false;
    useCalls.setState({ ptt: null });
    if (wasPushed) void turn("microphone", true);
  }

  /** Somebody may have allowed it in the system's settings meanwhile. */
  function tryAgain(): void {
    if (useCalls.getState().ptt?.status !== "permission") return;
    dropAnswer();
    dropAnswer = whileWanted(nimbro.ptt.start(key, true), (status) => {
      if (status === "ok") arm(status, false);
    });
  }

  const stopEvents = nimbro.onEvent((event) => {
    if (event.type !== "ptt" || !live) return;
    clearTimeout(release);
    playPtt(getCallPrefs().pttSound, event.down ? "down" : "up");
    if (event.down) {
      hold(true);
      void turn("microphone", true);
      return;
    }
    release = setTimeout(() => {
      hold(false);
      void turn("microphone", false);
    }, RELEASE_MS);
  });
  const stopPrefs = onCallPrefsChange(() => apply());
  // Who holds Space to talk must not press the button that has the focus, such as "Answer".
  const spareButton = (event: KeyboardEvent) => {
    const isTalkKey = live && key === `key:${event.code}`;
    if (isTalkKey && event.target instanceof HTMLButtonElement) event.preventDefault();
  };
  window.addEventListener("keydown", spareButton, { capture: true, signal: life });
  window.addEventListener("focus", tryAgain, { signal: life });
  life.addEventListener("abort", () => {
    stopEvents();
    stopPrefs();
    clearTimeout(release);
    dropAnswer();
    if (mode === "ptt") nimbro.ptt.stop();
    // It was off for want of a key, and so does not count as muted when I come back.
    if (live) void turn("microphone", true);
  });
  apply(muted);
}
