import type { Appearance } from "../../../bridge/records/AppSettings";
import { nimbro } from "../bridge";

/** Sets the marks that `look.css` goes by. */
export function applyAppearance({ accent, dark }: Appearance): void {
  const marks = document.documentElement.dataset;
  marks.theme = dark ? "dark" : "light";
  if (accent === "orange") delete marks.accent;
  else marks.accent = accent;
}

/** A theme or an accent that is chosen anywhere shows at once. */
export function startAppearance(): () => void {
  applyAppearance(nimbro.app.initialAppearance);
  return nimbro.onEvent((event) => {
    if (event.type === "appearance") applyAppearance(event);
  });
}
