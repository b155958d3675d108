/*
 * Shows one switch for two conditions: the app's own setting and the browser's permission. It is
 * on only when both agree, and it is locked where the browser has refused or can't show
 * notifications, with the text below saying why.
 */
import { usePermission } from "../../../desktop/basics/usePermission";
import { web } from "../../../foundation/platform";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";

const BLOCKED =
  "Your browser is blocking notifications from Nimbro. Allow them in its site settings (the icon left of the address), then come back.";

function aboutOf(permission: ReturnType<typeof usePermission>): string {
  if (permission === "denied") return BLOCKED;
  if (permission === "unsupported") {
    return web?.touch && web.apple
      ? "On an iPad, notifications work when Nimbro is added to the Home Screen (Share → Add to Home Screen)."
      : "This browser can’t show notifications.";
  }
  // Empty without push support, so the sentence then ends at "in front".
  const always = web?.notifications?.pushSupported ? ", even with the tab closed" : "";
  return `Show new messages and calls when Nimbro isn’t in front${always}.`;
}

interface Props {
  /** What the app's settings say, once they are known. The browser has a word in it too. */
  enabled: boolean | undefined;
  onChange: (enabled: boolean) => void;
}

/** The switch for notifications where the app runs in a browser. */
export function BrowserNotificationsRow({ enabled, onChange }: Props) {
  const permission = usePermission();

  function change(on: boolean): void {
    // Asked within the click itself, as browsers may ignore a request that no user action led to.
    // Nobody waits for the answer: the setting is saved at once, and the switch stays off until
    // the permission turns to "granted".
    if (on && permission === "default") void web?.notifications?.ask();
    onChange(on);
  }

  return (
    <SwitchRow
      label="Browser notifications"
      about={aboutOf(permission)}
      on={enabled && permission === "granted"}
      disabled={permission === "denied" || permission === "unsupported"}
      onChange={change}
    />
  );
}
