/*
 * Checks how versions compare, which notes a reader gets, and that the shipped notes are in order.
 */
import { expect, test } from "vitest";
import { WHATS_NEW, type WhatsNewEntry } from "./notes";
import { compareVersions, whatsNewFor } from "./unseen";

test.each([
  ["0.12.9", "0.12.10", -1],
  ["0.12", "0.12.0", 0],
  ["1.0", "0.99.99", 1],
  ["0.12.2-beta", "0.12.2", 0],
  ["glow", "0.0.1", -1],
])("of %s and %s", (one, other, order) => {
  // Written as 0 - order because -order would turn 0 into -0, which toEqual tells apart from 0.
  expect([compareVersions(one, other), compareVersions(other, one)]).toEqual([order, 0 - order]);
});

const entry = (version: string, ...kinds: WhatsNewEntry["items"][number]["on"][]) => ({
  version,
  date: "2026-11-28",
  headline: `The news of ${version}`,
  items: kinds.map((on, place) => ({ title: `${place}`, text: "It glows.", on })),
});

const NOTES: WhatsNewEntry[] = [
  entry("4.2", undefined, ["desktop", "web"], ["phone"]),
  entry("4.1", ["phone"]),
  entry("4.0", ["web"], undefined),
  entry("3.9", undefined),
];

// From "3.0" all four entries are unseen. The cut keeps 4.2, 4.1 and 4.0, then 4.1 drops out as it
// has phone items only, and 3.9 does not move up.
test.each([
  [null, { "4.2": ["0", "1"] }],
  ["3.0", { "4.2": ["0", "1"], "4.0": ["1"] }],
  ["glow", { "4.2": ["0", "1"], "4.0": ["1"] }],
  ["4.0.0", { "4.2": ["0", "1"] }],
  ["4.2", {}],
  ["5", {}],
])("who last saw %s on this computer reads %j", (seen, expected) => {
  const shown = whatsNewFor("desktop", seen, NOTES).map(({ version, items }) => [
    version,
    items.map(({ title }) => title),
  ]);
  expect(Object.fromEntries(shown)).toEqual(expected);
});

test("the notes that ship begin with the newest", () => {
  const versions = WHATS_NEW.map(({ version }) => version);
  expect(versions.toSorted(compareVersions).reverse()).toEqual(versions);
});
