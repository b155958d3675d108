// The colours of constellations. They stand on day and on night, and are the same in both but for words.
import {
  CONSTELLATION_COLORS,
  type ConstellationColor,
} from "../../../bridge/records/constellations/Constellation";

/** Of an icon without a picture, with its letters: deep enough for them to be read. */
const ICON_COLORS: Record<ConstellationColor, readonly [fill: string, text: string]> = {
  ember: ["#f47a1f", "#2a1406"],
  lagoon: ["#157fa1", "#ffffff"],
  violet: ["#8b3fd9", "#ffffff"],
  green: ["#27864d", "#ffffff"],
  red: ["#e0193a", "#ffffff"],
};

/** The server may know colours that this version does not. */
const oneOfMine = <Name extends string, Value>(
  table: Record<Name, Value>,
  name: string | null,
  usual: Name,
): Value => new Map<string, Value>(Object.entries(table)).get(name ?? usual) ?? table[usual];

export const iconColorsOf = (color: string) => oneOfMine(ICON_COLORS, color, "ember");

interface Theme {
  name: string;
  /** At the head of its card. */
  banner: string;
  star: string;
  glow: string;
}

const THEMES: Record<ConstellationColor, Theme> = {
  ember: { name: "Ember", banner: "#4a2a14", star: "#e9d5c4", glow: "#ffb347" },
  lagoon: { name: "Lagoon", banner: "#123f50", star: "#b5e7f6", glow: "#8ad8ef" },
  violet: { name: "Violet", banner: "#3d2759", star: "#e2c9ff", glow: "#cfa8ff" },
  green: { name: "Green", banner: "#1c4530", star: "#c4f0d6", glow: "#6fd39a" },
  red: { name: "Red", banner: "#54222c", star: "#ffc9d3", glow: "#ff8a9b" },
};

/** Its stars, where all constellations show side by side. */
export const themeOf = (color: string): Theme => oneOfMine(THEMES, color, "ember");

/** In the order in which they are offered. */
export const COLOR_CHOICES = CONSTELLATION_COLORS.map((id) => ({ id, ...THEMES[id] }));

/** What one constellation glows in: its badges, its buttons, and the nebula that is open. */
interface Accent {
  name: string;
  color: string;
  /** Words on it. */
  on: string;
}

const ACCENT_THEME = {
  gold: { name: "Rizedez gold", color: "#ffb347", on: "#1c1210" },
  ember: { name: "Ember red", color: "#ff5a4e", on: "#2a0906" },
  lagoon: { name: "Lagoon", color: "#2fb7c9", on: "#06262a" },
  violet: { name: "Violet", color: "#a98bff", on: "#160c33" },
  mint: { name: "Mint", color: "#5ad69a", on: "#062616" },
  rose: { name: "Rose", color: "#ff7fb6", on: "#2a0716" },
} satisfies Record<string, Accent>;

/** In the order in which they are offered. */
export const ACCENT_CHOICES = Object.entries(ACCENT_THEME).map(([id, theme]) => ({ id, ...theme }));

type Accented = { accent: string | null };

/** Gold, for one without an accent. */
export const accentOf = ({ accent }: Accented): Accent =>
  oneOfMine<string, Accent>(ACCENT_THEME, accent, "gold");

/** Gold is what glows at night anyway, unless somebody has chosen an accent for themselves. */
export const hasAccent = ({ accent }: Accented): boolean => !!accent && accent !== "gold";

/** For an element of the class `accented`. */
export function accentStyle(constellation: Accented): Record<`--${string}`, string> {
  const { color, on } = accentOf(constellation);
  return { "--accent": color, "--on-accent": on };
}

/** As `iconColorsOf`, for an icon that lies over the banner. */
export const bannerIconColorsOf = (constellation: Accented): readonly [string, string] => [
  "#120c0a",
  accentOf(constellation).color,
];

/** As `iconColorsOf`, for the strip: there only what is open or new glows. */
export function stripColorsOf(color: string): readonly [fill: string, text: string] {
  const colors = iconColorsOf(color);
  return colors === ICON_COLORS.ember ? ["var(--surface)", ACCENT_THEME.gold.color] : colors;
}

/** Of a folder in the strip. A new one takes the first. */
export const FOLDER_COLORS = [
  "#2e9e5b",
  "#3b6fd9",
  "#b57cff",
  "#e2650f",
  "#d33a2c",
  "#c9a227",
] as const;

interface RoleColors {
  dot: string;
  /** Of a name, on paper and on the badge. */
  light: string;
  badgeBg: string;
  badgeText: string;
}

const roleColors = (dot: string, ink: [string, string], badge: [string, string]): RoleColors => {
  const light = `light-dark(${ink.join(", ")})`;
  return { dot, light, badgeBg: `light-dark(${badge.join(", ")})`, badgeText: light };
};

const ROLE_COLORS = {
  ember: roleColors("#e2650f", ["#9c3f06", "#ffb27a"], ["#fde8d8", "#4a2a14"]),
  lagoon: roleColors("#1789ad", ["#0b6482", "#8ad8ef"], ["#dcf1f8", "#123f50"]),
  violet: roleColors("#8b3fd9", ["#6d2bb3", "#cfa8ff"], ["#efe3fc", "#3d2759"]),
  green: roleColors("#2e9e5b", ["#1c6b3c", "#7fdca6"], ["#def3e6", "#1c4530"]),
  red: roleColors("#e0193a", ["#b01230", "#ff9aa8"], ["#fde3e7", "#54222c"]),
  gray: roleColors("#b4a296", ["#6b5a4f", "#cdbcb0"], ["#f0e8e1", "#43382f"]),
};

/** Of the owner's own role, as words. */
export const OWNER_COLOR = `light-dark(#8f5300, ${ACCENT_THEME.gold.color})`;

export const roleColorsOf = ({ color }: { color: string }) => oneOfMine(ROLE_COLORS, color, "gray");
