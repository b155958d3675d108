import type { Theme } from "../../../../bridge/records/AppSettings";
import { ACCENT_CHOICES } from "../../../foundation/look/accents";

export const WELCOME_THEMES: readonly { id: Theme; name: string }[] = [
  { id: "system", name: "Match my computer" },
  { id: "light", name: "Light" },
  { id: "dark", name: "Dark" },
];

/** All but the last, which is for those who look further. */
export const WELCOME_ACCENTS = ACCENT_CHOICES.filter(({ value }) => value !== "graphite");
