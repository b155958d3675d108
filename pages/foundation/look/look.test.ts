import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { ACCENTS } from "../../../bridge/records/AppSettings";
import { host } from "../../../tests/pages/host";
import { startAppearance } from "./appearance";

const css = readFileSync(`${import.meta.dirname}/look.css`, "utf8");

const GROUNDS = ["paper", "bar", "surface", "hollow", "glow-wash"];

/** Each colour of text, and what it may stand on. */
const TEXTS = {
  ink: [...GROUNDS, "highlight", "garden-bubble", "sky-middle", "sky-low"],
  "quiet-ink": [...GROUNDS, "highlight"],
  "glow-ink": GROUNDS,
  "faint-ink": ["surface"],
  danger: [...GROUNDS, "danger-wash"],
  "on-danger": ["danger-fill"],
  success: [...GROUNDS, "success-wash"],
  warning: [...GROUNDS, "warning-wash"],
  "on-glow": ["glow"],
  "on-brand": ["brand"],
  "brand-ink": ["sky-high", "sky-middle"],
  "on-garden-ground": ["garden-ground"],
  ...Object.fromEntries(
    "ink comment punctuation keyword literal string number function key tag"
      .split(" ")
      .map((kind) => [`code-${kind}`, ["code-panel"]]),
  ),
};

function colours(accent: string, theme: string): Map<string, string | undefined> {
  const block = (selector: string) => css.split(`${selector} {`)[1]?.split("}")[0] ?? "";
  const rules = block(":root") + block(`[data-accent="${accent}"]`);
  const roles = [...rules.matchAll(/--([\w-]+): light-dark\(#(\w+), #(\w+)\)/g)];
  return new Map(roles.map(([, role = "", day, night]) => [role, theme === "dark" ? night : day]));
}

const luminance = (hex = "") =>
  [0.2126, 0.7152, 0.0722].reduce((sum, weight, index) => {
    const part = Number.parseInt(hex.slice(index * 2, index * 2 + 2), 16) / 255;
    return sum + weight * (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);
  }, 0.05);

test.each(ACCENTS.flatMap((accent) => ["light", "dark"].map((theme) => [accent, theme])))(
  "all text has a contrast of 4.5 to 1 in %s, %s",
  (accent, theme) => {
    const look = colours(accent, theme);
    const isReadable = (text: string, ground: string) => {
      const ratio = luminance(look.get(text)) / luminance(look.get(ground));
      return Math.max(ratio, 1 / ratio) >= 4.5;
    };
    const weak = Object.entries(TEXTS).flatMap(([text, grounds]) =>
      grounds.filter((ground) => !isReadable(text, ground)).map((ground) => `${text} on ${ground}`),
    );
    expect(weak).toEqual([]);
  },
);

test("the page follows the appearance that the host announces", async () => {
  const marks = () => ({ ...document.documentElement.dataset });
  startAppearance();
  await host.sends({ type: "appearance", accent: "lagoon", dark: true });
  expect(marks()).toEqual({ theme: "dark", accent: "lagoon" });
  await host.sends({ type: "appearance", accent: "orange", dark: false });
  expect(marks()).toEqual({ theme: "light" });
});
