import { useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { useAppSettings } from "../../foundation/appSettings";
import { Button } from "../../foundation/controls/Button";
import { BellIcon } from "../../foundation/icons/people";
import { web } from "../../foundation/platform";
import { usePermission } from "../basics/usePermission";
import { AwayButton, NoticeBar } from "./NoticeBar";
import { isSnoozed, snooze } from "./snooze";

const DISMISS_KEY = "nimbro.webNotifyDismissed";
const DISMISS_DAYS = 14;

/** The page was opened from the home screen, as an app of its own. */
const isStandalone = () =>
  matchMedia("(display-mode: standalone)").matches ||
  ("standalone" in navigator && navigator.standalone === true);

/** In a browser: offers to turn notifications on. */
export function WebNotifyBar() {
  const permission = usePermission();
  const [away, setAway] = useState(() => isSnoozed(DISMISS_KEY));
  const [busy, run] = useBusy();
  const wanted = useAppSettings((settings) => settings?.notifications.enabled ?? true);
  if (!web || away || !wanted) return null;
  const { notifications, touch, apple } = web;
  const needsHomeScreen = permission === "unsupported" && touch && apple && !isStandalone();
  if (permission !== "default" && !needsHomeScreen) return null;

  const turnOn = () =>
    run(async (isWanted) => {
      const answer = await notifications?.ask();
      if (isWanted() && answer !== "default") setAway(true);
    });

  function dismiss(): void {
    setAway(true);
    snooze(DISMISS_KEY, DISMISS_DAYS);
  }

  return (
    <NoticeBar
      icon={<BellIcon size={18} />}
      buttons={
        <>
          {!needsHomeScreen && (
            <Button small look="quiet" disabled={busy} aria-busy={busy} onClick={turnOn}>
              Turn on
            </Button>
          )}
          <AwayButton onClick={dismiss}>{needsHomeScreen ? "Got it" : "Not now"}</AwayButton>
        </>
      }
    >
      {needsHomeScreen
        ? "For notifications on this iPad, tap Share, then Add to Home Screen, and open Nimbro from there."
        : notifications?.pushSupported
          ? "Get notified about messages and calls, even with this tab closed."
          : "Get notified about messages and calls while Nimbro is open."}
    </NoticeBar>
  );
}
