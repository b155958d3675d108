// The two dialogs that shortcuts open.
import type { User } from "../../../bridge/records/User";
import { useLoaded } from "../../foundation/useLoaded";
import { useDialogs } from "../state/dialogs";
import { useSettled } from "../useSettled";

const loadSwitcher = () => import("../switcher/QuickSwitcher");
const loadSheet = () => import("../shortcuts/ShortcutSheet");

export function Switcher({ me }: { me: User }) {
  const open = useDialogs((dialogs) => dialogs.quickOpen);
  // Loaded ahead: a name and Enter, typed while its code was coming, would be sent to the open chat.
  const { QuickSwitcher } = useLoaded(loadSwitcher, useSettled() || open);
  if (!open || !QuickSwitcher) return null;
  return <QuickSwitcher me={me} onClose={() => useDialogs.setState({ quickOpen: false })} />;
}

export function Shortcuts() {
  const open = useDialogs((dialogs) => dialogs.shortcutsOpen);
  const { ShortcutSheet } = useLoaded(loadSheet, open);
  if (!open || !ShortcutSheet) return null;
  return <ShortcutSheet onClose={() => useDialogs.setState({ shortcutsOpen: false })} />;
}
