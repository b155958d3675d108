/*
 * Plays attacks through `useHits` and `BlowMarks` together, on a small board in place of the map.
 * `Board` prints the health each token shows and offers the `data-token` groups in which
 * `BlowMarks` looks for what to move. A replaced `Element.prototype.animate` notes every motion in
 * `moving` and `begun`, which are reset before each test.
 */
import { render } from "@testing-library/react";
import { useRef, useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Hit } from "../../../../../bridge/records/tabletop/Combat";
import { wait } from "../../../../../tests/pages/person";
import { aHit, aScene, aToken } from "../../../../../tests/tabletopRecords";
import type { HitEffect } from "../../../basics/cues";
import { createPanZoom } from "../../../basics/map/panZoom";
import type { MapViewInputs } from "../MapViewInputs";
import { BlowMarks } from "./BlowMarks";
import { useHits } from "./useHits";

const health = (value: number) => [{ value, max: 20, color: "#57c27a", show: "all" } as const];
const WOLF = aToken({ id: "wolf", x: 0, y: 0, bars: health(20) });
/**
 * Its 8 is what a hit for 5 leaves of the 13 that some tests pass as `prevBars`.
 */
const OGRE = aToken({ id: "ogre", x: 700, y: 0, bars: health(8) });

/**
 * Never reset, so no two effects in this file share an id, by which blows are kept and keyed.
 */
let lastId = 0;
const effect = (changes: Partial<Hit> = {}): HitEffect => ({
  id: ++lastId,
  at: performance.now(),
  hit: aHit({ attackerTokenId: "wolf", targetTokenId: "ogre", ...changes }),
});

type Inputs = Pick<MapViewInputs, "hits" | "prevBars" | "tokens" | "scene">;

function Board(inputs: Inputs) {
  const box = useRef<HTMLDivElement>(null);
  const [panZoom] = useState(createPanZoom);
  const { heldBars, blows } = useHits(inputs);
  // Values are printed without a gap: 20 and 13 read "2013". The empty inner group is the one that
  // gets animated, since `BlowMarks` selects the direct child of the token's group.
  return (
    <div ref={box}>
      <output>{inputs.tokens.map(({ id, bars }) => (heldBars.get(id) ?? bars)[0]?.value)}</output>
      <svg role="img" aria-label="Map">
        {inputs.tokens.map(({ id }) => (
          <g key={id} data-token={id}>
            <g />
          </g>
        ))}
        <BlowMarks blows={blows} box={box} panZoom={panZoom} />
      </svg>
    </div>
  );
}

/** What moves now, as "ogre translate", and how often anything was set in motion. */
let moving: string[];
/**
 * Only grows, while `moving` loses what is cancelled: a blow that started over would show here.
 */
let begun: number;

beforeEach(() => {
  vi.useFakeTimers();
  [moving, begun] = [[], 0];
  Element.prototype.animate = function (this: Element, frames) {
    // The token's id sits on the parent of the animated group. The first key of the frames names
    // the motion, so a dodge counts as "translate" despite its `offset`.
    const name = `${this.parentElement?.dataset.token} ${Object.keys(frames ?? {})[0]}`;
    moving.push(name);
    begun++;
    return { cancel: () => moving.splice(moving.indexOf(name), 1) } as unknown as Animation;
  };
});

function open(given: Partial<Inputs>) {
  const usual = { scene: aScene(), tokens: [WOLF, OGRE], prevBars: new Map(), hits: [] };
  const { container, rerender, unmount } = render(<Board {...usual} {...given} />);
  return {
    // Whatever is not named in `changes` goes back to what the board was opened with, not to the
    // last change.
    change: (changes: Partial<Inputs>) => rerender(<Board {...usual} {...given} {...changes} />),
    unmount,
    words: () => [...container.querySelectorAll("text")].map(({ textContent }) => textContent),
    // An arrow holds one polygon and a flame two ellipses, hence 1 and 2 in the table below.
    shots: () => container.querySelectorAll("polygon, ellipse").length,
    points: () => container.querySelector("output")?.textContent,
  };
}

// Moves come in the order of `motionsOf`: attacker first, then target. Without an attacker in
// sight there is no lunge, "Defeated" takes the place of "Bloodied", and without a target nothing
// plays at all.
test.each<[Partial<Hit>, words: string[], shots: number, moves: string[]]>([
  [{}, ["−5"], 0, ["wolf translate", "ogre translate", "ogre filter"]],
  [{ kind: "ranged", miss: true }, ["Miss"], 1, ["ogre translate"]],
  [
    { kind: "spell", attackerTokenId: null, crit: true, amountHidden: true, concentrationDc: 12 },
    ["Hit! Critical!", "Concentration: DC 12"],
    2,
    ["ogre translate", "ogre filter"],
  ],
  [
    { attackerTokenId: "gone", bloodied: true, defeated: true },
    ["−5", "Defeated"],
    0,
    ["ogre translate", "ogre filter"],
  ],
  [{ targetTokenId: "gone" }, [], 0, []],
])("%o plays as it went", (hit, words, shots, moves) => {
  // Made here and not in the table, so that its `at` is the time of this test and not of loading
  // the file.
  const shown = open({ hits: [effect(hit)] });
  expect([shown.words(), shown.shots(), moving]).toEqual([words, shots, moves]);
});

test("a blow plays once, and its target bleeds when it lands", async () => {
  const hits = [effect()];
  const prevBars = new Map([["ogre", health(13)]]);
  const shown = open({ hits, prevBars });
  const before = begun;
  // The ogre's own bars say 8 already, but 13 is held until the blow lands.
  expect(shown.points()).toBe("2013");
  // A new array with the same effect in it: effects are compared one by one, so nothing starts
  // again, even though the ogre has moved.
  shown.change({ hits: [...hits], tokens: [WOLF, { ...OGRE, x: 0 }], prevBars });
  expect([begun, shown.points()]).toEqual([before, "2013"]);
  // A melee blow travels 170 ms and is held for 30 more.
  await wait(200);
  expect(shown.points()).toBe("208");

  // Neither an old one nor one whose target comes later.
  await wait(4000);
  const late = effect({ targetTokenId: "bat" });
  shown.change({ hits: [...hits, late] });
  // The bat's blow was marked as looked at when its target was missing, so it stays unplayed now.
  shown.change({ hits: [...hits, late], tokens: [WOLF, OGRE, aToken({ id: "bat" })] });
  // By now the first blow is 4200 ms old, past the limit of 4000, so even a new board skips it.
  expect([begun, open({ hits }).words()]).toEqual([before, []]);
});

test("news of a wound that follows its blow waits until that has landed", async () => {
  const hits = [effect()];
  const shown = open({ hits });
  // With no `prevBars`, the bars at the start of the blow are held: 8, not the 3 that arrives in
  // flight.
  shown.change({ hits, tokens: [WOLF, { ...OGRE, bars: health(3) }] });
  expect(shown.points()).toBe("208");
  await wait(200);
  expect(shown.points()).toBe("203");
});

test.each(["another scene", "a table that closes"])("%s ends it all", (what) => {
  const hits = [effect()];
  const shown = open({ hits });
  if (what === "another scene") {
    shown.change({ hits, scene: aScene({ id: "cave" }), tokens: [] });
    // The hook still remembers these hits after the change of scene, so coming back does not
    // replay them.
    shown.change({ hits });
  } else shown.unmount();
  expect([shown.words(), moving]).toEqual([[], []]);
});

test("who asks for less motion sees only a glow", async () => {
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  const shown = open({
    hits: [effect({ kind: "ranged" })],
    prevBars: new Map([["ogre", health(13)]]),
  });
  expect([shown.shots(), moving]).toEqual([0, ["ogre filter"]]);
  // With less motion the travel time is 0, and only the hold of 30 ms is left.
  await wait(30);
  expect(shown.points()).toBe("208");
});
