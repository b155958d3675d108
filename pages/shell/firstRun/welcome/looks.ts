import type { Accent, Theme } from "../../../../bridge/records/AppSettings";

export const WELCOME_THEMES: readonly { id: Theme; name: string }[] = [
  { id: "system", name: "Match my computer" },
  { id: "light", name: "Light" },
  { id: "dark", name: "Dark" },
];

export const WELCOME_ACCENTS: readonly { id: Accent; name: string; swatch: string }[] = [
  { id: "orange", name: "Glow Orange", swatch: "#f47a1f" },
  { id: "red", name: "Nimbro Red", swatch: "#e0193a" },
  { id: "lagoon", name: "Nimbro Lagoon", swatch: "#1789ad" },
  { id: "violet", name: "Nimbro Violet", swatch: "#8b3fd9" },
  { id: "blossom", name: "Nimbro Blossom", swatch: "#d63384" },
];
