import { expect, test, vi } from "vitest";
import { openInHub } from "../../../../../tests/pages/hub";
import { field, isShown, press, type } from "../../../../../tests/pages/person";
import { sent } from "../../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../../tests/pages/signIn";
import { aSession, idOf } from "../../../../../tests/tabletopRecords";
import { useHub } from "../hubCopy";
import { RecapPanel } from "./RecapPanel";
import { statChips } from "./statChips";

const QUIET = { fights: 0, defeated: {}, crits: 0, biggest: null };

test.each([
  [QUIET, []],
  [{ ...QUIET, fights: 1, crits: 1 }, ["1 fight", "1 natural 20"]],
  [
    {
      fights: 3,
      defeated: { Goblin: 4, Mimic: 1 },
      crits: 2,
      biggest: { name: "Pim", amount: 21 },
    },
    ["3 fights", "5 defeated", "2 natural 20s", "Biggest hit: Pim, 21"],
  ],
])("%j tells %j", (stats, chips) => {
  expect(statChips(stats)).toEqual(chips);
});

const Newest = () => (
  <RecapPanel
    last={useHub(({ sessions }) => sessions.at(-1) ?? null)}
    earlier={[]}
    onAll={() => {}}
  />
);

test("a recap that is being written stays until it is saved, though another evening is over", async () => {
  vi.useFakeTimers();
  signIn();
  const [first, second] = [aSession(), aSession({ id: idOf(2), number: 2, recap: "Rain." })];
  const { becomes } = await openInHub(<Newest />, { sessions: [first] });
  await press("Edit");
  await type("Recap", "A frog.");
  await becomes({ sessions: [first, second] });
  expect([field("Recap").value, isShown("Last time · Session 1")]).toEqual(["A frog.", true]);
  await press("Save");
  expect([isShown("Rain."), isShown("Last time · Session 2")]).toEqual([true, true]);
});

test("a recap that players see has one way to save it", async () => {
  signIn();
  const posted = { recap: "Rain.", recapPostedAt: "2031-03-14T22:00:00.000Z" };
  await openInHub(<Newest />, { sessions: [aSession(posted)] });
  await press("Edit");
  await press("Save");
  expect(sent()).toEqual([["PATCH", idOf(1), { recap: "Rain.", post: true }]]);
});
