import type { Appearance } from "../../../bridge/records/AppSettings";
import { nimbro } from "../bridge";
import { readMark, writeMark } from "../storage";

export type Contrast = "system" | "standard" | "high";

const CONTRAST = "nimbro.contrast";
const WANTS_MORE = "(prefers-contrast: more)";

export function contrastChoice(): Contrast {
  const stored = readMark(CONTRAST);
  return stored === "high" || stored === "standard" ? stored : "system";
}

function applyContrast(): void {
  const choice = contrastChoice();
  const marks = document.documentElement.dataset;
  if (choice === "high" || (choice === "system" && matchMedia(WANTS_MORE).matches)) {
    marks.contrast = "high";
  } else delete marks.contrast;
}

export function setContrastChoice(choice: Contrast): void {
  writeMark(CONTRAST, choice);
  applyContrast();
}

/** Sets the marks that `look.css` goes by. */
export function applyAppearance({ accent, dark }: Appearance): void {
  const marks = document.documentElement.dataset;
  marks.theme = dark ? "dark" : "light";
  if (accent === "orange") delete marks.accent;
  else marks.accent = accent;
}

/** A look that is chosen anywhere shows at once: the host tells of it, and of contrast the storage. */
export function startAppearance(): () => void {
  applyAppearance(nimbro.app.initialAppearance);
  applyContrast();
  const stopEvents = nimbro.onEvent((event) => {
    if (event.type === "appearance") applyAppearance(event);
  });
  const listening = new AbortController();
  const { signal } = listening;
  matchMedia(WANTS_MORE).addEventListener("change", applyContrast, { signal });
  window.addEventListener("storage", applyContrast, { signal });
  return () => {
    stopEvents();
    listening.abort();
  };
}
