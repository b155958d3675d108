// The microphone goes by a key that works everywhere on the computer.
import type { PttStart } from "../../../../bridge/groups/ptt";
import { nimbro } from "../../../foundation/bridge";
import { getCallPrefs, onCallPrefsChange } from "../../../foundation/devices/callPrefs";
import { playPtt, preloadPtt } from "../../../foundation/sounds/pushToTalk";
import { showProblem, useCalls } from "../store";
import type { RoomDevices } from "./devices";

/** A little more than the last word is sent. */
const RELEASE_MS = 150;

const UNAVAILABLE = "Push to talk isn't working on this computer, so your microphone is on.";

export function followPushToTalk({ turn }: RoomDevices, life: AbortSignal): void {
  let mode = "open";
  let key = "";
  let live = false;
  let release: ReturnType<typeof setTimeout> | undefined;

  const hold = (held: boolean) =>
    useCalls.setState(({ ptt }) => ({ ptt: ptt && { ...ptt, held } }));

  function arm(status: PttStart): void {
    live = status === "ok";
    useCalls.setState({ ptt: { label: getCallPrefs().pttLabel, held: false, status } });
    void turn("microphone", !live);
    if (status === "unavailable") showProblem(UNAVAILABLE);
  }

  function apply(): void {
    const { inputMode, pttKey, pttSound } = getCallPrefs();
    if (inputMode === mode && pttKey === key) return;
    const wasPushed = mode === "ptt";
    [mode, key] = [inputMode, pttKey];
    clearTimeout(release);

    if (inputMode === "ptt") {
      preloadPtt(pttSound);
      void nimbro.ptt.start(pttKey).then((status) => {
        if (!life.aborted && mode === "ptt" && key === pttKey) arm(status);
      });
      return;
    }
    live = false;
    if (!wasPushed) return;
    nimbro.ptt.stop();
    useCalls.setState({ ptt: null });
    void turn("microphone", true);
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
  const stopPrefs = onCallPrefsChange(apply);
  life.addEventListener("abort", () => {
    stopEvents();
    stopPrefs();
    clearTimeout(release);
    if (mode === "ptt") nimbro.ptt.stop();
  });
  apply();
}
