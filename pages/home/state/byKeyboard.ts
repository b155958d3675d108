// The two dialogs that open by their keys anywhere in the window, in any field.
import { sessionStore } from "../../foundation/answers/session";
import { isShortcutKey } from "../../foundation/platform";

/** They take turns. */
export const useByKeyboard = sessionStore(() => ({
  open: null as "switcher" | "shortcutSheet" | null,
}));

export const closeByKeyboard = () => useByKeyboard.setState({ open: null });

function wantedBy(event: KeyboardEvent) {
  if (!isShortcutKey(event) || event.altKey) return null;
  if (event.key.toLowerCase() === "k" && !event.shiftKey) return "switcher";
  return event.key === "/" || event.code === "Slash" ? "shortcutSheet" : null;
}

function handleKey(event: KeyboardEvent): void {
  const wanted = wantedBy(event);
  if (!wanted) return;
  event.preventDefault();
  useByKeyboard.setState(({ open }) => ({ open: open === wanted ? null : wanted }));
}

export function startKeys(): () => void {
  window.addEventListener("keydown", handleKey);
  return () => window.removeEventListener("keydown", handleKey);
}
