/*
 * Opens the cards of a friend, a stranger and oneself, and checks what each viewer gets to see and
 * press. The host's answers, the stores for friends, presence, streams and account, and a fake
 * clock are set up first; then the card is rendered and events or key presses follow. Several
 * tests let PACE_MS pass before they send a change, because the card spaces out its requests.
 * Stores and mocks are shared by the tests, so the setup before each one matters.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Presence } from "../../../bridge/records/Presence";
import type { Profile } from "../../../bridge/records/Profile";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok, pass } from "../../../tests/pages/mainScreen";
import { press, said } from "../../../tests/pages/person";
import { stubResizes } from "../../../tests/pages/resizes";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aPresence, aUser, aUserSettings } from "../../../tests/records";
import { PACE_MS } from "../../foundation/answers/paced";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useMyAccount } from "../basics/account/myAccount";
import { useUserSettings } from "../basics/account/userSettings";
import { useFriends } from "../basics/friends";
import { useFriendsLive } from "../basics/friendsLive";
import { usePresence } from "../basics/presence";
import { MyProfileCard } from "./MyProfileCard";
import { ProfileCard } from "./ProfileCard";

const theo = aFriend();
/**
 * Since 14:18 and shown as "42m" below, which puts the clock of these tests at 15:00 UTC.
 */
const playing = aPresence({
  statusText: "Back at nine",
  activity: { name: "Moss & Lanterns", since: "2025-03-03T14:18:00Z" },
});

/**
 * The changes are spread last and win over Theo's data: profileOf(aUser()) has my id and name but
 * keeps this bio, board and presence.
 */
const profileOf = (changes: Partial<Profile> = {}): Profile => ({
  ...aUser(theo),
  bio: "Grows lanterns.",
  joinedAt: null,
  presence: playing,
  board: [{ kind: "note", text: "Knock twice." }],
  counts: { mutualFriends: 2, mutualConstellations: 1 },
  activityShown: true,
  steamUrl: "https://steamcommunity.com/id/theo",
  ...changes,
});

const actions = {
  onMessage: vi.fn(),
  onBlock: vi.fn(),
  onRemove: vi.fn(),
  onOnlineAlert: vi.fn(),
  onViewPerson: vi.fn(),
  onOpenConstellation: vi.fn(),
};
const onClose = vi.fn();

/**
 * Without this Theo is a stranger to the viewer, so it has to run before the card opens.
 */
const befriend = () => useFriends.setState({ friendsById: new Map([[theo.id, theo]]) });
const openTheirs = () =>
  settle(() => render(<ProfileCard person={theo} actions={actions} onClose={onClose} />));
const openMine = () => settle(() => render(<MyProfileCard me={aUser()} onClose={onClose} />));
const seeAs = (audience: string) => settle(() => fireEvent.click(screen.getByLabelText(audience)));

/**
 * Looks for a part of the whole page's text, so "Playing" also finds "Playing Moss & Lanterns ·
 * 42m".
 */
const has = (text: string) => document.body.textContent?.includes(text);
/**
 * A button with only an icon has no text and is listed by its label, as the bell is.
 */
const textsOf = (selector: string) =>
  [...document.querySelectorAll(selector)].map(
    (each) => each.textContent?.trim() || each.getAttribute("aria-label"),
  );
const openTab = () => screen.getByRole("tab", { selected: true }).textContent;
/**
 * Goes to the focused element, so a test of the tabs must focus one first.
 */
const pressKey = (key: string) =>
  settle(() => fireEvent.keyDown(document.activeElement ?? document.body, { key }));

beforeEach(() => {
  vi.clearAllMocks();
  // The store of the minute clock holds a time of its own, so it is set along with the faked Date.
  vi.useFakeTimers({ now: Date.parse(NOW) });
  useMinuteClock.setState({ now: Date.parse(NOW) });
  signIn();
  host.answers("profile.get", ok(profileOf()));
  host.answers("profile.getMine", ok(profileOf(aUser())));
});

const STREAM = { source: "kick", title: "Lanterns", game: null, startedAt: NOW } as const;
const PRESENCE = ["Online", "Playing Moss & Lanterns · 42m", "Back at nine"];
const MY_TABS = ["Board", "Activity"];
/**
 * The 2 and the 1 are the counts in profileOf.
 */
const THEIR_TABS = ["Board", "Mutual friends · 2", "Mutual constellations · 1", "Activity"];
const NEWS = ["Watch on Kick", "Give them a nickname"];
const LINKS = ["My games", "Steam profile"];
const BELL = "Notify me when Theo Lindqvist comes online";

// Each row opens a card its own way and names the presence texts, the buttons and links in page
// order, and the tabs that must be there, with nothing besides.
test.each<[string, () => unknown, Record<"presence" | "buttons" | "tabs", string[]>]>([
  [
    "a friend",
    () => {
      befriend();
      return openTheirs();
    },
    {
      presence: PRESENCE,
      buttons: ["Message", BELL, ...NEWS, ...LINKS, "Remove", "Block"],
      tabs: THEIR_TABS,
    },
  ],
  [
    "a friend of a family's account that is told of all friends",
    () => {
      // Together the two settings take away the bell and Remove, while Message and Block stay.
      befriend();
      useMyAccount.setState({ restricted: true });
      useUserSettings.setState({ data: aUserSettings({ onlineAlertsMode: "all" }) });
      return openTheirs();
    },
    {
      presence: PRESENCE,
      buttons: ["Message", ...NEWS, ...LINKS, "Block"],
      tabs: THEIR_TABS,
    },
  ],
  [
    "a stranger",
    openTheirs,
    { presence: [], buttons: [...NEWS, ...LINKS, "Block"], tabs: THEIR_TABS },
  ],
  ["me, as a friend", openMine, { presence: PRESENCE, buttons: ["My games"], tabs: MY_TABS }],
  [
    "me, as anyone else",
    async () => {
      await openMine();
      await seeAs("Anyone else");
    },
    { presence: [], buttons: ["My games"], tabs: MY_TABS },
  ],
])("%s", async (_, open, { presence, buttons, tabs }) => {
  const streams = [theo, aUser()].map(({ id }) => ({ ...STREAM, userId: id, url: "https://x" }));
  useFriendsLive.setState({ streams: new Map(streams.map((stream) => [stream.userId, stream])) });
  await open();
  expect(PRESENCE.filter(has)).toEqual(presence);
  // Tabs and the buttons inside a panel are left out, since they belong to the tabs and not to the
  // card around them.
  expect(textsOf("button:not([role=tab], [role=tabpanel] *), a")).toEqual([
    "Close profile",
    ...buttons,
  ]);
  expect(textsOf("[role=tab]")).toEqual(tabs);
});

// Each change is laid over the same presence that the profile carries. Offline hides the activity
// and the status text even though both are still in the record.
test.each<[Partial<Presence>, string[]]>([
  [{ status: "dnd", activity: null }, ["Do not disturb", "Back at nine"]],
  [{ mobile: true }, ["Active on mobile", "Playing", "Back at nine"]],
  [{ status: "offline" }, ["Offline"]],
])("what a friend does now, %o, goes before what their profile says", async (changes, shown) => {
  befriend();
  usePresence.setState({ presence: new Map([[theo.id, { ...playing, ...changes }]]) });
  await openTheirs();
  const all = [
    "Online",
    "Do not disturb",
    "Active on mobile",
    "Offline",
    "Playing",
    "Back at nine",
  ];
  // The filter runs over all six texts, so a leftover "Online" from the profile would fail the
  // test too.
  expect(all.filter(has)).toEqual(shown);
});

// Plain http, a host that merely begins like Steam's, and a script address that has Steam's behind
// it.
test.each([
  "http://steamcommunity.com/id/theo",
  "https://steamcommunity.com.example/id/theo",
  "javascript:alert(1)//https://steamcommunity.com/",
])("%s is no Steam profile", async (steamUrl) => {
  host.answers("profile.get", ok(profileOf({ steamUrl })));
  await openTheirs();
  // Shows that the profile has arrived; otherwise the link would be missing just because nothing
  // is loaded.
  expect(has("My games")).toBe(true);
  expect(has("Steam profile")).toBe(false);
});

test("nothing leads to games that somebody keeps to themselves", async () => {
  // The board still names Moss, as its owner put it there, but no button may lead on to the games.
  const board: Profile["board"] = [{ kind: "games", games: [{ key: "moss", name: "Moss" }] }];
  host.answers("profile.get", ok(profileOf({ board, gamesShown: false })));
  await openTheirs();
  expect([has("Moss"), screen.queryAllByRole("button", { name: /games/ })]).toEqual([true, []]);
});

test("the arrow keys go round the tabs, and one that has gone gives way to the first", async () => {
  await openTheirs();
  screen.getByRole("tab", { selected: true }).focus();
  // Left of the first tab comes the last one, and right of the last comes the first again.
  await pressKey("ArrowLeft");
  expect(openTab()).toBe("Activity");
  expect(document.activeElement?.textContent).toBe("Activity");
  await pressKey("ArrowRight");
  expect(openTab()).toBe("Board");
  // Moves on to the mutual friends, the tab that goes away when the next profile has no counts.
  await pressKey("ArrowRight");
  host.answers("profile.get", ok(profileOf({ counts: undefined })));
  await pass(PACE_MS);
  await host.sends({ type: "profile:changed", userId: theo.id });
  expect(textsOf("[role=tab]")).toEqual(MY_TABS);
  expect(openTab()).toBe("Board");
});

// Heights and widths are faked, as the test page has no layout: 300 then 120 at width 600 keeps
// 300, and width 700 starts over at 120.
test("a shorter tab leaves the panel as high as it was, until it gets wider or others look", async () => {
  const resize = stubResizes();
  const height = vi.spyOn(HTMLElement.prototype, "offsetHeight", "get").mockReturnValue(300);
  const width = vi.spyOn(HTMLElement.prototype, "offsetWidth", "get").mockReturnValue(600);
  // The panel's holder is found by its inline style, where the height is written.
  const held = () =>
    screen.getByRole("tabpanel").querySelector<HTMLElement>("[style]")?.style.minHeight;
  await openMine();
  height.mockReturnValue(120);
  await settle(() => fireEvent.click(screen.getByRole("tab", { name: "Activity" })));
  resize();
  expect(held()).toBe("300px");
  width.mockReturnValue(700);
  resize();
  expect(held()).toBe("120px");
  // Without a fresh start for the other audience the panel would stay at 120, since the width is
  // the same.
  height.mockReturnValue(90);
  await seeAs("Anyone else");
  expect(held()).toBe("90px");
  expect(openTab()).toBe("Activity");
});

test("a failure leaves what is shown, and a burst of changes asks little", async () => {
  await openTheirs();
  await pass(PACE_MS);
  host.answers("profile.get", NOT_REACHED);
  const asked = host.calls("profile.get").length;
  // A change to somebody else, here me, must not make Theo's card ask again.
  await host.sends({ type: "profile:changed", userId: aUser().id });
  expect(host.calls("profile.get")).toHaveLength(asked);
  // The first change asks at once and fails; the other 19 share one request when the pace is over.
  // That makes asked + 2.
  for (let count = 0; count < 20; count++) {
    await host.sends({ type: "profile:changed", userId: theo.id });
  }
  expect(said("alert")).toBe(NOT_REACHED.message);
  // The failure is told beside the old profile and doesn't replace it.
  expect(has("Grows lanterns.")).toBe(true);

  host.answers("profile.get", ok(profileOf({ bio: "Sells lanterns." })));
  await pass(PACE_MS);
  expect(host.calls("profile.get")).toHaveLength(asked + 2);
  expect(said("alert")).toBeUndefined();
  expect(has("Sells lanterns.")).toBe(true);
});

test("a profile that isn't there closes its card, unless the card has gone", async () => {
  const gone = { ok: false, error: "not_found", message: "That profile isn't there." } as const;
  const answerLate = host.holds("profile.get");
  const { unmount } = render(<ProfileCard person={theo} actions={actions} onClose={onClose} />);
  // The card goes while its answer is held back, so the late "not found" must not call onClose for
  // it.
  unmount();
  await answerLate(gone);
  expect(onClose).not.toHaveBeenCalled();

  host.answers("profile.get", gone);
  await openTheirs();
  expect(onClose).toHaveBeenCalled();
});

test("what a friend sees is not shown as what anyone sees, however late it comes", async () => {
  // Held until the other audience has been chosen and answered, so that the older answer comes
  // last.
  const answerAsFriend = host.holds("profile.getMine");
  await openMine();
  await pass(PACE_MS);
  host.answers("profile.getMine", ok(profileOf({ ...aUser(), bio: "For anyone." })));
  await seeAs("Anyone else");
  // Were it taken, the card would show what only friends may see under the heading for anyone.
  await answerAsFriend(ok(profileOf({ ...aUser(), bio: "For friends." })));
  expect(has("For anyone.")).toBe(true);
  expect(host.calls("profile.getMine").at(-1)).toEqual(["everyone"]);

  host.answers("profile.getMine", NOT_REACHED);
  await seeAs("A friend");
  // The switch back fails, so the heading stays with the audience whose profile is still shown.
  expect([has("how anyone else on Nimbro sees"), said("alert")]).toEqual([
    true,
    NOT_REACHED.message,
  ]);
});

test("a constellation that I joined from the board opens, also after a look at another tab", async () => {
  const walkers = { id: "w", name: "Walkers", color: "violet", iconVersion: null, memberCount: 1 };
  // Two versions of one board, before and after joining, so that only joined can turn Join into
  // Open.
  const withWalkers = (joined: boolean) => {
    const constellation = { ...walkers, visibility: "public", joined } as const;
    return ok(profileOf({ board: [{ kind: "constellation", constellation }] }));
  };
  host.answers("profile.get", withWalkers(false));
  host.answers("constellations.request", ok(null));
  await openTheirs();
  await pass(PACE_MS);
  await press("Join");
  host.answers("profile.get", withWalkers(true));
  // Makes the card fetch the profile again, which now says joined.
  await host.sends({ type: "constellations:changed" });
  // Leaving the board and coming back must not bring back the state from before the join.
  for (const name of ["Activity", "Board"]) {
    await settle(() => fireEvent.click(screen.getByRole("tab", { name })));
  }
  await press("Open");
  expect(actions.onOpenConstellation.mock.calls).toEqual([["w"]]);

  // The account changes while the card is open: the constellation's name stays, both of its
  // buttons go.
  await settle(() => useMyAccount.setState({ restricted: true }));
  expect([has("Walkers"), has("Open"), has("Join")], "for a family's account").toEqual([
    true,
    false,
    false,
  ]);
});
