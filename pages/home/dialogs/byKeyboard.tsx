// The two dialogs that shortcuts open. They show what all features add, and so are none themselves.
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { closeByKeyboard, useByKeyboard } from "../state/byKeyboard";
import { QuickSwitcher } from "../switcher/QuickSwitcher";

const loadSheet = () => import("../shortcuts/ShortcutSheet");

/** Its code is here from the start: what is typed right after its key has to meet its field. */
export function Switcher({ me }: PieceProps) {
  const open = useByKeyboard((dialogs) => dialogs.open === "switcher");
  return open && <QuickSwitcher me={me} onClose={closeByKeyboard} />;
}

export function Shortcuts() {
  const open = useByKeyboard((dialogs) => dialogs.open === "shortcutSheet");
  const { ShortcutSheet } = useLoaded(loadSheet, open);
  if (!open || !ShortcutSheet) return null;
  return <ShortcutSheet onClose={closeByKeyboard} />;
}
