import { cleanup, render, screen } from "@testing-library/react";
import type { ReactElement } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ActivityItem, Mutuals, PreviewChoice } from "../../../../bridge/records/Profile";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../tests/pages/mainScreen";
import { press, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { ActivityList } from "./ActivityList";
import { MutualConstellations } from "./MutualConstellations";
import { MutualFriends } from "./MutualFriends";

const HIDDEN = "They keep this to themselves.";
const ANA = aFriend({ id: "ana", username: "ana", displayName: "Ana Bell" });
const WALKERS = { id: "w", name: "Night walkers", color: "violet", iconVersion: null };

const mutuals = (changes: Partial<Mutuals> = {}) =>
  ok<Mutuals>({
    shown: true,
    friends: [ANA],
    constellations: [{ ...WALKERS, roles: ["Keeper", "Cook"] }],
    ...changes,
  });

const onPress = vi.fn();
const friends = () => <MutualFriends userId="theo" onViewPerson={onPress} />;
const constellations = () => (
  <MutualConstellations userId="theo" name="Theo Lindqvist" onOpenConstellation={onPress} />
);

const text = () => document.body.textContent;
const rows = () => screen.queryAllByRole("listitem").map(({ textContent }) => textContent);
const asked = () => host.calls("profile.mutuals").length;

/** The tab before it goes. */
async function open(tab: ReactElement) {
  cleanup();
  const { rerender } = render(tab);
  await settle();
  return (next: ReactElement) => settle(() => rerender(next));
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
  useMinuteClock.setState({ now: Date.parse(NOW) });
  onPress.mockClear();
  signIn();
});

test("both tabs share one answer for 30 seconds, even when they ask at once", async () => {
  const answer = host.holds("profile.mutuals");
  await open(
    <>
      {friends()}
      {constellations()}
    </>,
  );
  await answer(mutuals());
  expect([rows(), asked()]).toEqual([
    ["ABAna Bell@anaProfile", "NWNight walkersTheo: Keeper · Cook"],
    1,
  ]);
  await press("Profile: Ana Bell");
  await press("Night walkers Theo: Keeper · Cook");
  expect(onPress.mock.calls).toEqual([[ANA], ["w"]]);

  host.answers("profile.mutuals", mutuals({ constellations: [{ ...WALKERS, roles: [] }] }));
  await wait(29_999);
  await open(constellations());
  expect([rows(), asked()]).toEqual([["NWNight walkersTheo: Keeper · Cook"], 1]);
  await wait(1);
  await open(constellations());
  expect([rows(), asked()]).toEqual([["NWNight walkersTheo: Member"], 2]);
});

test("an old list stays on screen until a newer one comes", async () => {
  host.answers("profile.mutuals", mutuals());
  const draw = await open(friends());
  await wait(30_000);
  host.answers("profile.mutuals", NOT_REACHED);
  await draw(friends());
  expect([rows().length, asked()]).toEqual([1, 2]);

  const answer = host.holds("profile.mutuals");
  await draw(friends());
  expect(rows().length).toBe(1);
  await answer(mutuals({ friends: [] }));
  expect([text(), asked()]).toEqual(["No friends in common yet.", 3]);
});

test("a failure is told and forgotten, and nothing reaches the next session", async () => {
  host.answers("profile.mutuals", NOT_REACHED);
  await open(friends());
  expect([text(), asked()]).toEqual([NOT_REACHED.message, 1]);

  const late = host.holds("profile.mutuals");
  await open(friends());
  await wait(150);
  expect(text()).toBe("Loading…");

  signIn();
  host.answers("profile.mutuals", mutuals({ shown: false }));
  await open(friends());
  await late(mutuals());
  await open(friends());
  expect([text(), asked()]).toEqual([HIDDEN, 3]);
});

test("what somebody did, in words", async () => {
  const daysAgo = (days: number) => new Date(Date.parse(NOW) - days * 86_400_000).toISOString();
  const chess = { game: "Chess", cover: null };
  const items: ActivityItem[] = [
    { kind: "played", ...chess, seconds: 59, at: daysAgo(0) },
    { kind: "played", ...chess, seconds: 5400, at: daysAgo(1) },
    { kind: "played", ...chess, seconds: 36_000, at: daysAgo(10) },
    { kind: "started", ...chess, at: daysAgo(1) },
    { kind: "joined", constellation: WALKERS, at: daysAgo(3) },
  ];
  host.answers("profile.activity", ok({ shown: true, items }));
  await open(<ActivityList userId="theo" />);
  expect(rows()).toEqual([
    "CPlayed ChessUnder a minute in all · today",
    "CPlayed Chess1.5 hours in all · yesterday",
    "CPlayed Chess10 hours in all · Feb 21",
    "CStarted playing ChessYesterday · new to their games",
    "NWJoined Night walkersFriday · a public constellation",
  ]);
});

test("activity is that of the audience last chosen", async () => {
  const seenBy = (audience: PreviewChoice) => <ActivityList userId="me" audience={audience} />;
  const late = host.holds("profile.activity");
  const draw = await open(seenBy("friend"));
  host.answers("profile.activity", ok({ shown: false, items: [] }));
  await draw(seenBy("everyone"));
  expect(text()).toBe(HIDDEN);
  await late(ok({ shown: true, items: [] }));
  expect([text(), host.calls("profile.activity").at(-1)]).toEqual([HIDDEN, ["me", "everyone"]]);

  host.answers("profile.activity", NOT_REACHED);
  await draw(seenBy("friend"));
  expect(text()).toBe(NOT_REACHED.message);
});
