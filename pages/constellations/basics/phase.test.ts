import { beforeEach, expect, test, vi } from "vitest";
import { aConstellationCard } from "../../../tests/constellationRecords";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { useCards } from "./lists";
import { enter, goTo, lastPlace, leave, useConstellationsPhase } from "./phase";

const CARD = aConstellationCard();
const POND = { constellationId: CARD.id, nebulaId: null };
const REEDS = { constellationId: CARD.id, nebulaId: "reeds" };

const flight = () => useConstellationsPhase.getState();
/** The phase right before and right after so many milliseconds have passed. */
function phasesAround(ms: number): string[] {
  vi.advanceTimersByTime(ms - 1);
  const before = flight().phase;
  vi.advanceTimersByTime(1);
  return [before, flight().phase];
}

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  localStorage.clear();
});

test.each([
  ["who is in none yet", [], 1050, 2100],
  ["who knows the way", [CARD], 420, 620],
])("up there and back, for somebody %s", (_, cards, upMs, backMs) => {
  useCards.setState(cards, true);
  const button = document.createElement("button");
  vi.spyOn(button, "getBoundingClientRect").mockReturnValue(new DOMRect(10, 20, 31, 40));
  leave();
  expect(flight().phase).toBe("home");
  enter(button, POND);
  expect(flight()).toMatchObject({ origin: { x: 26, y: 40 }, place: POND });
  expect(phasesAround(upMs)).toEqual(["sweep", "space"]);
  leave();
  leave();
  expect(phasesAround(backMs)).toEqual(["return", "home"]);
});

test("whoever turns round on the way loses no time", () => {
  enter(null, POND);
  vi.advanceTimersByTime(1000);
  enter(null, REEDS);
  expect(flight().place).toBe(REEDS);
  expect(phasesAround(50)).toEqual(["sweep", "space"]);
  leave();
  vi.advanceTimersByTime(2000);
  enter(null, POND);
  expect(phasesAround(9000)).toEqual(["space", "space"]);

  leave();
  vi.runAllTimers();
  enter(null, POND);
  vi.advanceTimersByTime(1000);
  leave();
  expect(phasesAround(2100)).toEqual(["return", "home"]);
});

test("less motion is none", () => {
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  enter(null, POND);
  expect(flight().phase).toBe("space");
  leave();
  expect(flight().phase).toBe("home");
});

test("a flight ends with the session", () => {
  enter(null, POND);
  signIn(aUser({ id: "somebody else" }));
  expect(phasesAround(9000)).toEqual(["home", "home"]);
  expect(flight().place).toBeNull();
});

test("the last place is there for the same person, for as long as they are in it", () => {
  useCards.setState([CARD], true);
  expect(lastPlace()).toBeNull();
  goTo(REEDS);
  expect(lastPlace()).toEqual(REEDS);
  useCards.setState([], true);
  expect(lastPlace()).toBeNull();
  signIn(aUser({ id: "somebody else" }));
  useCards.setState([CARD], true);
  expect(lastPlace()).toBeNull();
});

test.each([
  ["{", null],
  ["null", null],
  [{ place: POND }, null],
  [{ userId: aUser().id }, null],
  [{ userId: aUser().id, place: { ...POND, nebulaId: 7 } }, POND],
])("a stored place of %j", (stored, place) => {
  useCards.setState([CARD], true);
  const text = typeof stored === "string" ? stored : JSON.stringify(stored);
  localStorage.setItem("nimbro.cxLastPlace", text);
  expect(lastPlace()).toEqual(place);
});
