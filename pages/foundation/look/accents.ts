import type { Accent } from "../../../bridge/records/AppSettings";

/** In the order in which they are offered. The swatch stands for the accent in light and in dark. */
export const ACCENT_CHOICES: readonly { value: Accent; label: string; swatch: string }[] = [
  { value: "orange", label: "Glow Orange", swatch: "#f47a1f" },
  { value: "red", label: "Nimbro Red", swatch: "#e0193a" },
  { value: "lagoon", label: "Nimbro Lagoon", swatch: "#1789ad" },
  { value: "violet", label: "Nimbro Violet", swatch: "#8b3fd9" },
  { value: "blossom", label: "Nimbro Blossom", swatch: "#d63384" },
  { value: "graphite", label: "Nimbro Graphite", swatch: "#3d3530" },
];
