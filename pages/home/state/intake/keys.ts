// The shortcuts that work anywhere in the window, in any field.
import { isShortcutKey } from "../../../foundation/platform";
import { useDialogs } from "../dialogs";

function handleKey(event: KeyboardEvent): void {
  if (!isShortcutKey(event) || event.altKey) return;
  const switcher = event.key.toLowerCase() === "k" && !event.shiftKey;
  const sheet = !switcher && (event.key === "/" || event.code === "Slash");
  if (!switcher && !sheet) return;
  event.preventDefault();
  useDialogs.setState(({ quickOpen, shortcutsOpen }) => ({
    quickOpen: switcher && !quickOpen,
    shortcutsOpen: sheet && !shortcutsOpen,
  }));
}

export function startKeys(): () => void {
  window.addEventListener("keydown", handleKey);
  return () => window.removeEventListener("keydown", handleKey);
}
