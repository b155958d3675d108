// The two dialogs that shortcuts open. They show what all features add, and so are none themselves.
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { closeByKeyboard, useByKeyboard } from "../state/byKeyboard";
import { useSettled } from "../useSettled";

const loadSwitcher = () => import("../switcher/QuickSwitcher");
const loadSheet = () => import("../shortcuts/ShortcutSheet");

export function Switcher({ me }: PieceProps) {
  const open = useByKeyboard((dialogs) => dialogs.open === "switcher");
  // Loaded ahead: a name and Enter, typed while its code was coming, would be sent to the open chat.
  const { QuickSwitcher } = useLoaded(loadSwitcher, useSettled() || open);
  if (!open || !QuickSwitcher) return null;
  return <QuickSwitcher me={me} onClose={closeByKeyboard} />;
}

export function Shortcuts() {
  const open = useByKeyboard((dialogs) => dialogs.open === "shortcutSheet");
  const { ShortcutSheet } = useLoaded(loadSheet, open);
  if (!open || !ShortcutSheet) return null;
  return <ShortcutSheet onClose={closeByKeyboard} />;
}
