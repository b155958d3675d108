import type { Appearance } from "../../../bridge/records/AppSettings";
import { nimbro } from "../bridge";
import { readMark, writeMark } from "../storage";

export type Contrast = "system" | "standard" | "high";

/** Of the column of nebulas. */
export type ConstellationsLook = "ember" | "nightGlow" | "galaxy" | "daylight";

export const CONSTELLATIONS_LOOKS: readonly { value: ConstellationsLook; label: string }[] = [
  { value: "ember", label: "Ember night" },
  { value: "nightGlow", label: "Night Glow" },
  { value: "galaxy", label: "Night Glow Galaxy" },
  { value: "daylight", label: "Daylight" },
];

const CONTRAST = "nimbro.contrast";
const CONSTELLATIONS_LOOK = "nimbro.constellationsLook";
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

export function constellationsLook(): ConstellationsLook {
  const stored = readMark(CONSTELLATIONS_LOOK);
  return CONSTELLATIONS_LOOKS.find(({ value }) => value === stored)?.value ?? "ember";
}

function applyConstellationsLook(): void {
  const look = constellationsLook();
  const marks = document.documentElement.dataset;
  if (look === "ember") delete marks.nebulas;
  else marks.nebulas = look;
}

export function setConstellationsLook(look: ConstellationsLook): void {
  writeMark(CONSTELLATIONS_LOOK, look);
  applyConstellationsLook();
}

/** Sets the marks that `look.css` goes by. */
export function applyAppearance({ accent, dark }: Appearance): void {
  const marks = document.documentElement.dataset;
  marks.theme = dark ? "dark" : "light";
  if (accent === "orange") delete marks.accent;
  else marks.accent = accent;
}

function applyStored(): void {
  applyContrast();
  applyConstellationsLook();
}

/** A look that is chosen anywhere shows at once: the host tells of it, or the storage. */
export function startAppearance(): () => void {
  applyAppearance(nimbro.app.initialAppearance);
  applyStored();
  const stopEvents = nimbro.onEvent((event) => {
    if (event.type === "appearance") applyAppearance(event);
  });
  const listening = new AbortController();
  const { signal } = listening;
  matchMedia(WANTS_MORE).addEventListener("change", applyContrast, { signal });
  window.addEventListener("storage", applyStored, { signal });
  return () => {
    stopEvents();
    listening.abort();
  };
}
