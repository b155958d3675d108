import { useEffect, useRef, useState } from "react";
import type { PauseInfo } from "../../../bridge/records/AppStatus";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { StatusScreen } from "../../foundation/StatusScreen";

/** The host checks this often on a timer of its own; the count here is not in step with it. */
const CHECK_SECONDS = 30;

export function PausedScreen({ info }: { info: PauseInfo }) {
  const [checking, run] = useBusy();
  const [stillPaused, setStillPaused] = useState(false);
  const [secondsLeft, setSecondsLeft] = useState(CHECK_SECONDS);
  const button = useRef<HTMLButtonElement>(null);

  // The button has lost the focus while it was locked.
  useEffect(() => {
    if (stillPaused && !checking) button.current?.focus();
  }, [stillPaused, checking]);

  useEffect(() => {
    const ticker = setInterval(() => setSecondsLeft((left) => left - 1 || CHECK_SECONDS), 1000);
    return () => clearInterval(ticker);
  }, []);

  // When the pause is over the host says "app:resumed", and the page reloads.
  const tryNow = () =>
    run(async () => {
      setStillPaused(false);
      const pause = await nimbro.appStatus.checkPaused().catch(() => info);
      setSecondsLeft(CHECK_SECONDS);
      setStillPaused(pause !== null);
    });

  return (
    <StatusScreen
      heading="Nimbro is paused"
      message={info.message}
      detail="Your chats and sign-in are safe. Nimbro comes back here by itself as soon as it's running again."
      action={
        <Button ref={button} disabled={checking} aria-busy={checking} onClick={tryNow}>
          {checking ? "Checking…" : "Try again now"}
        </Button>
      }
      footnote={
        <span aria-live="polite">
          {stillPaused && "Still paused. "}Checking again in {secondsLeft}s.
        </span>
      }
    />
  );
}
