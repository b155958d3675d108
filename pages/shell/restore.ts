// Takes up the saved sign-in at the page's start, however long the server is out of reach.
import { FIRST_PAUSE_MS, longerPause } from "../foundation/answers/tryLater";
import { nimbro } from "../foundation/bridge";
import { leaveStart, showOffline, useScreen } from "./screen";

/** Anything shorter would only flicker. */
const TRY_SHOWN_MS = 600;

const sleep = (ms: number) => new Promise<void>((wake) => setTimeout(wake, ms));

/**
 * Tries until the server has said whether the sign-in counts: ever later, and at once when the
 * browser is online again. Gives back its end.
 */
export function startRestore(): () => void {
  let isWanted = true;
  let begin = () => {};
  const isWaiting = () => isWanted && useScreen.getState().name === "starting";

  async function restore(): Promise<void> {
    let pauseMs = FIRST_PAUSE_MS;
    let pressed: Promise<void> | undefined;
    let slow: ReturnType<typeof setTimeout> | undefined;

    // Whoever presses sees that something happens. Other tries show only when they take their time.
    function tryNow(): void {
      showOffline();
      pressed = sleep(TRY_SHOWN_MS);
      begin();
    }

    while (isWaiting()) {
      // Ahead of the try: the line may come back while it is out.
      const asked = new Promise<number>((resolve) => {
        begin = () => resolve(FIRST_PAUSE_MS);
      });
      const user = await nimbro.auth.restore().catch(() => null);
      clearTimeout(slow);
      if (!isWaiting()) return;
      if (user !== "unreachable") return leaveStart(user);

      const waited = sleep(pauseMs).then(() => longerPause(pauseMs));
      const next = Promise.race([asked, waited]);
      await pressed;
      showOffline(tryNow);
      pauseMs = await next;
      slow = setTimeout(showOffline, TRY_SHOWN_MS);
    }
  }

  const onOnline = () => begin();
  window.addEventListener("online", onOnline);
  void restore();
  return () => {
    isWanted = false;
    window.removeEventListener("online", onOnline);
  };
}
