import { readFileSync } from "node:fs";
import { expect, onTestFinished, test, vi } from "vitest";
import { ACCENTS } from "../../../bridge/records/AppSettings";
import { host } from "../../../tests/pages/host";
import { setConstellationsLook, setContrastChoice, startAppearance } from "./appearance";

const css = readFileSync(`${import.meta.dirname}/look.css`, "utf8");

const GROUNDS = ["paper", "bar", "surface", "hollow", "glow-wash"];

/** Each colour of text, and what it may stand on. */
const TEXTS = {
  ink: [...GROUNDS, "highlight", "garden-bubble", "sky-middle", "sky-low", "strong-line"],
  "quiet-ink": [...GROUNDS, "highlight"],
  "glow-ink": GROUNDS,
  "faint-ink": ["surface"],
  danger: [...GROUNDS, "danger-wash"],
  "on-danger": ["danger-fill"],
  success: [...GROUNDS, "success-wash"],
  warning: [...GROUNDS, "warning-wash"],
  "on-glow": ["glow"],
  "on-tile": ["tile"],
  "on-brand": ["brand"],
  "brand-ink": ["sky-high", "sky-middle"],
  "on-garden-ground": ["garden-ground"],
  ...Object.fromEntries(
    "ink comment punctuation keyword literal string number function key tag"
      .split(" ")
      .map((kind) => [`code-${kind}`, ["code-panel"]]),
  ),
};

const HIGH = '[data-contrast="high"]';

/** Of the column of nebulas, which lies in the sky. */
const NEBULAS = ["nightGlow", "galaxy", "daylight"];

/** Of a look's colours, the later rules win, as they do in the browser. */
function colours(accent: string, theme: string, contrast: string): Map<string, string | undefined> {
  const block = (selector: string) => css.split(`\n${selector} {`)[1]?.split("}")[0] ?? "";
  const ofAccent = `[data-accent="${accent}"]`;
  const isHigh = contrast === "high";
  const marks = ["", ofAccent, ...(isHigh ? [HIGH, HIGH + ofAccent] : [])];
  const skies = [
    ".sky",
    ...(isHigh ? [] : [`:root:not(${HIGH}) .sky`]),
    ...(isHigh || accent !== "orange" ? [] : [`:root:not(${HIGH}, [data-accent]) .sky`]),
  ];
  const ofNebulas = `:root[data-nebulas="${theme}"]`;
  const selectors = [
    ...marks.map((mark) => `:root${mark}`),
    ...(theme === "sky" || NEBULAS.includes(theme) ? skies : []),
    ...(theme === "embers" ? [".embers", ...(isHigh ? [] : [`:root:not(${HIGH}) .embers`])] : []),
    ...(theme === "letter" ? [".letter", ...(isHigh ? [] : [`:root:not(${HIGH}) .letter`])] : []),
    `${ofNebulas} .nebulas`,
    ...(isHigh ? [] : [`${ofNebulas}:not(${HIGH}) .nebulas`]),
    ...(isHigh || accent !== "orange" ? [] : [`${ofNebulas}:not(${HIGH}, [data-accent]) .nebulas`]),
  ];
  const rules = selectors.map(block).join("");
  const roles = [...rules.matchAll(/--([\w-]+): (?:light-dark\(#(\w+), )?#(\w+)/g)];
  const isDay = ["light", "daylight", "letter"].includes(theme);
  const look = new Map(
    roles.map(([, role = "", day, night]) => [role, isDay ? (day ?? night) : night]),
  );
  if (isHigh) look.set("glow", look.get("glow-ink"));
  return look;
}

const luminance = (hex = "") =>
  [0.2126, 0.7152, 0.0722].reduce((sum, weight, index) => {
    const part = Number.parseInt(hex.slice(index * 2, index * 2 + 2), 16) / 255;
    return sum + weight * (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
  }, 0.05);

const LOOKS = ACCENTS.flatMap((accent) =>
  ["light", "dark", "sky", "embers", "letter", ...NEBULAS].flatMap((theme) => [
    { accent, theme, contrast: "standard", least: 4.5 },
    { accent, theme, contrast: "high", least: 7 },
  ]),
);

test.each(LOOKS)(
  "all text has a contrast of $least to 1 in $accent, $theme, $contrast",
  ({ accent, theme, contrast, least }) => {
    const look = colours(accent, theme, contrast);
    const isReadable = (text: string, ground: string) => {
      const ratio = luminance(look.get(text)) / luminance(look.get(ground));
      // No running text stands on a strong line: only counts, and what the pointer is over.
      return Math.max(ratio, 1 / ratio) >= (ground === "strong-line" ? 4.5 : least);
    };
    const weak = Object.entries(TEXTS).flatMap(([text, grounds]) =>
      grounds.filter((ground) => !isReadable(text, ground)).map((ground) => `${text} on ${ground}`),
    );
    expect(weak).toEqual([]);
  },
);

const marks = () => ({ ...document.documentElement.dataset });

test("the page follows the appearance that the host announces", async () => {
  onTestFinished(startAppearance());
  await host.sends({ type: "appearance", accent: "lagoon", dark: true });
  expect(marks()).toEqual({ theme: "dark", accent: "lagoon" });
  await host.sends({ type: "appearance", accent: "orange", dark: false });
  expect(marks()).toEqual({ theme: "light" });
});

test("contrast follows the system until somebody chooses, in whichever window", () => {
  const system = Object.assign(new EventTarget(), { matches: true });
  vi.spyOn(window, "matchMedia").mockReturnValue(system as unknown as MediaQueryList);
  const isHigh = () => marks().contrast === "high";
  onTestFinished(startAppearance());
  expect(isHigh()).toBe(true);

  system.matches = false;
  system.dispatchEvent(new Event("change"));
  expect(isHigh()).toBe(false);
  setContrastChoice("high");
  expect(isHigh()).toBe(true);

  system.matches = true;
  localStorage.setItem("nimbro.contrast", "standard");
  window.dispatchEvent(new Event("storage"));
  expect(isHigh()).toBe(false);
  setContrastChoice("system");
  expect(isHigh()).toBe(true);
});

test("the look of the nebulas shows at once, in whichever window it is chosen", () => {
  onTestFinished(startAppearance());
  const looks = ["galaxy", "unknown", "daylight"].map((look) => {
    localStorage.setItem("nimbro.constellationsLook", look);
    window.dispatchEvent(new Event("storage"));
    return marks().nebulas;
  });
  setConstellationsLook("ember");
  expect([...looks, marks().nebulas]).toEqual(["galaxy", undefined, "daylight", undefined]);
});
