/*
 * Checks how stored call volumes are cleaned on loading, and how later changes reach the played
 * volume, the subscribers and the storage. Since the store reads the storage just once, when its
 * module is evaluated, `aPage` fills the storage first and then imports the module afresh.
 */
import { expect, test, vi } from "vitest";

const KEY = "nimbro.callAudio";
const ANA = "5d1c7a52-3b0e-4c6f-9a47-0e8b2f6d91c3";
/**
 * In capitals, so that loading also shows that ids match in either case and keep their spelling.
 */
const BEN = "9B2E4F10-6C7D-4A83-B5E1-3F0A8D2C7E64";
const DEFAULTS = { volume: 100, people: {}, muted: [] };

function aPage(stored = "{}") {
  localStorage.setItem(KEY, stored);
  vi.resetModules();
  return import("./callAudio");
}

test.each<[string, string, object]>([
  ["no JSON", "{volume", {}],
  ["no object", "[50]", {}],
  ["a volume between two", '{"volume":37.6}', { volume: 38 }],
  ["a volume below silence", '{"volume":-5}', { volume: 0 }],
  ["a volume above all", '{"volume":250}', { volume: 100 }],
  ["a volume in words", '{"volume":"loud"}', {}],
  ["people", `{"people":{"${ANA}":"40","${BEN}":40.4,"ben":40}}`, { people: { [BEN]: 40 } }],
  ["muted people", `{"muted":["${ANA}",7,null]}`, { muted: [ANA] }],
  ["muted people as one", `{"volume":20,"muted":"${ANA}"}`, { volume: 20 }],
])("loading %s", async (_what, stored, changes) => {
  expect((await aPage(stored)).getCallAudio()).toEqual({ ...DEFAULTS, ...changes });
});

test("how loud a person is played, step by step", async () => {
  const audio = await aPage();
  const told: unknown[] = [];
  audio.useCallAudio.subscribe((now) => told.push(now));
  // Each step builds on the one before: 50% of 50% gives 0.25, and turning up to 60 unmutes,
  // giving 0.5 × 0.6 = 0.3. NaN and infinity fall back to 100.
  const steps: [() => void, number][] = [
    [() => audio.setCallVolume(50), 0.5],
    [() => audio.setPersonVolume(ANA, 50), 0.25],
    [() => audio.setMutedForMe(ANA, true), 0],
    [() => audio.setMutedForMe(ANA, true), 0],
    [() => audio.setPersonVolume(ANA, 0), 0],
    [() => audio.setMutedForMe(ANA, false), 0],
    [() => audio.setMutedForMe(ANA, true), 0],
    // Whoever is turned up is heard again.
    [() => audio.setPersonVolume(ANA, 60), 0.3],
    [() => audio.setPersonVolume(ANA, Number.NaN), 0.5],
    [() => audio.setCallVolume(Number.POSITIVE_INFINITY), 1],
  ];
  const heard = steps.map(([step]) => {
    step();
    return audio.effectiveVolume(ANA);
  });
  expect(heard).toEqual(steps.map(([, volume]) => volume));
  expect(audio.effectiveVolume(BEN)).toBe(1);

  const end = { volume: 100, people: { [ANA]: 100 }, muted: [] };
  // Muting twice tells subscribers twice, since every change sets a new object.
  expect(told).toHaveLength(steps.length);
  expect([told.at(-1), JSON.parse(localStorage.getItem(KEY) ?? "")]).toEqual([end, end]);
});
