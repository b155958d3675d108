import { renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { useCards } from "../lists/lists";
import { useAwaitedJump } from "../nebulas/jumps";
import { enter, goTo, lastPlace, leave, stayIn, useConstellationsPhase } from "./phase";

const POND = { constellationId: "pond", nebulaId: "reeds" };
const HILL = { constellationId: "hill", nebulaId: null };
const flight = () => useConstellationsPhase.getState();

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
});

/** At which times the phase changes, in the steps of a script such as "enter 100 leave". */
function fly(script: string): string {
  const changes: string[] = [];
  const start = Date.now();
  const stop = useConstellationsPhase.subscribe((now, before) => {
    if (now.phase !== before.phase) changes.push(`${Date.now() - start} ${now.phase}`);
  });
  for (const step of script.split(" ")) {
    if (step === "enter") enter(null, POND);
    else if (step === "leave") leave();
    else vi.advanceTimersByTime(Number(step));
  }
  vi.runAllTimers();
  stop();
  return changes.join(", ");
}

test.each([
  ["enter", "0 sweep, 420 space"],
  ["enter 300 enter", "0 sweep, 420 space"],
  ["enter 300 leave", "0 sweep, 300 return, 920 home"],
  ["enter 500 leave 100 leave", "0 sweep, 420 space, 500 return, 1120 home"],
  ["enter 500 leave 100 enter", "0 sweep, 420 space, 500 return, 600 space"],
  ["leave", ""],
])("%s: %s", (script, changes) => {
  useCards.setState([aConstellationCard()], true);
  expect(fly(script)).toBe(changes);
});

test("whoever is in no constellation goes the long way, and at once with less motion", () => {
  expect(fly("enter 2000 leave")).toBe("0 sweep, 1050 space, 2000 return, 4100 home");
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  expect(fly("enter 10 leave")).toBe("0 space, 10 home");
});

test("the night comes from the middle of what was pressed, and opens at the place asked for last", () => {
  const tab = document.createElement("button");
  tab.getBoundingClientRect = () => new DOMRect(10, 20, 61, 40);
  enter(tab, POND);
  enter(null, HILL);
  expect(flight()).toMatchObject({ origin: { x: 41, y: 40 }, place: HILL });
});

test.each([
  ["mine", JSON.stringify({ userId: aUser().id, place: POND }), POND],
  [
    "without a nebula that can be read",
    JSON.stringify({ userId: aUser().id, place: { ...POND, nebulaId: 7 } }),
    { ...POND, nebulaId: null },
  ],
  ["where I am no more", JSON.stringify({ userId: aUser().id, place: HILL }), null],
  ["somebody else's", JSON.stringify({ userId: "noor", place: POND }), null],
  ["broken", "{", null],
])("a last place that is %s", (_, stored, place) => {
  useCards.setState([aConstellationCard({ id: "pond" })], true);
  localStorage.setItem("nimbro.cxLastPlace", stored);
  expect(lastPlace()).toEqual(place);
});

test.each([
  ["goes elsewhere", () => goTo(HILL)],
  ["goes home", leave],
  ["finds that it has gone", () => stayIn({ ...POND, nebulaId: null })],
])("nothing waits in a nebula for whoever %s before its message shows", (_, go) => {
  const waiting = () => renderHook(() => useAwaitedJump(POND.nebulaId)).result.current?.id;
  useConstellationsPhase.setState({ phase: "space" });
  goTo({ ...POND, message: { id: "heron" } });
  const before = waiting();
  go();
  expect([before, waiting()]).toEqual(["heron", undefined]);
});
