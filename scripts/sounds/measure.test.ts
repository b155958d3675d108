/*
 * Renders one good sound, spoils it or renders a bad one, and checks that the measuring names the
 * fault. Only the text before the colon is compared, so the measured numbers may change freely.
 */
import { expect, test } from "vitest";
import { faultsOf } from "./measure";
import { render } from "./render";
import { countOf, ease, RATE, type Samples } from "./samples";
import { CLOSE, cycle, once } from "./score";
import { FELT, GLOW } from "./voices";

const FAMILY = { loudness: -20, longest: 1 };
const good = render(cycle(1, CLOSE, [FELT, "D5 . . ."]), FAMILY.loudness);

const kindsOf = (samples: Samples) =>
  faultsOf(samples, FAMILY, 1).map((fault) => fault.split(":")[0]);

/**
 * The tone swells and fades smoothly and is gone after 7/9 s, before the last 0.15 s that must be
 * quiet. At 0 hertz the cosine stays 1, which leaves a plain offset.
 */
const withTone = (hertz: number, strength: number) =>
  good.map((sample, index) => {
    const time = index / RATE;
    return (
      sample + strength * ease(time * 9) * ease(7 - time * 9) * Math.cos(2 * Math.PI * hertz * time)
    );
  });

test("a good sound has no faults", () => {
  expect(kindsOf(good)).toEqual([]);
});

test.each<[string, Samples]>([
  ["near clipping", good.map((sample) => sample * 3)],
  ["out of step with its family", good.map((sample) => sample * 0.8)],
  ["off centre", withTone(0, 0.002)],
  ["hums", withTone(50, 0.01)],
  ["shrill", withTone(6000, 0.015)],
  ["clicks", good.with(0, 0.01)],
  ["clicks", good.with(-1, 0.01)],
  ["clicks", good.slice().fill(0, countOf(0.1))],
  ["not the length of its loop", good.slice(1)],
  ["too long", render(cycle(1.1, CLOSE, [FELT, "D5"]), FAMILY.loudness)],
  ["takes no breath before it repeats", render(cycle(1, CLOSE, [GLOW, "D5"]), FAMILY.loudness)],
])("a sound is refused for: %s", (fault, samples) => {
  // One change can bring several faults: tripling the samples also lifts the loudness by 9.5 dB.
  expect(kindsOf(samples)).toContain(fault);
});

test("a note outside the key is refused", () => {
  expect(() => once(0.1, CLOSE, [FELT, "D5 G5"])).toThrow('"G5" is no note of our key');
});
