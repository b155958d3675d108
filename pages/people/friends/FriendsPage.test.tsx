/*
 * Renders the whole Friends page against real stores and checks what it lists, what it says when
 * empty, which buttons wait, how little it redraws and where a press ends up. Each test fills the
 * stores, calls show, and then changes a store or presses something inside settle before reading
 * the DOM. The stores outlive a test, so the shared setup puts account, clock and presence back
 * first.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { FriendLists } from "../../../bridge/records/Friend";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { Presence } from "../../../bridge/records/Presence";
import { host, settle } from "../../../tests/pages/host";
import { button, press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aPresence } from "../../../tests/records";
import { Avatar } from "../../foundation/avatars/Avatar";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useMyAccount } from "../basics/account/myAccount";
import { useBusyIds } from "../basics/busy";
import type { FriendFilter } from "../basics/friendFilters";
import { useFriends } from "../basics/friends";
import { useFriendsLive } from "../basics/friendsLive";
import { usePresence } from "../basics/presence";
import { FriendsPage } from "./FriendsPage";

// Each row has one avatar, which tells when the row is drawn.
vi.mock("../../foundation/avatars/Avatar", () => ({ Avatar: vi.fn(() => null) }));

/**
 * The fixed present. The clock store is set to it, so the minutes counted in the last column of a
 * row come out the same on each run.
 */
const NOW = Date.parse("2025-03-03T12:00:00Z");
/**
 * The display name is the id in capitals, so ari is listed as ARI while the username stays ari.
 */
const person = (id: string) => aFriend({ id, username: id, displayName: id.toUpperCase() });
const NOBODY: FriendLists = { friends: [], incoming: [], outgoing: [], blocked: [] };
const EVERYBODY: FriendLists = {
  friends: ["ari", "bea", "cleo"].map(person),
  incoming: ["dev", "esme"].map(person),
  outgoing: [person("finn")],
  blocked: [person("gus")],
};

/**
 * One set of spies for the whole file; their recorded calls are cleared before each test.
 */
const actions = {
  onMessage: vi.fn(),
  onAccept: vi.fn(),
  onRemoveRequest: vi.fn(),
  onRemove: vi.fn(),
  onBlock: vi.fn(),
  onUnblock: vi.fn(),
  onAdd: vi.fn(),
  onFindUsername: vi.fn(),
};

/**
 * Copies the map instead of changing it in place, since subscribers notice a new map by its
 * identity. The entry is replaced, not merged: what changes leaves out comes from aPresence, not
 * from the friend's earlier presence.
 */
const setPresence = (id: string, changes: Partial<Presence>) =>
  usePresence.setState(({ presence }) => ({
    presence: new Map(presence).set(id, aPresence(changes)),
  }));

/**
 * The lists go into the store before the render, so the first draw already has people and not the
 * skeleton.
 */
function show(filter: FriendFilter, { search = "", lists = EVERYBODY } = {}) {
  useFriends.setState({ lists });
  const inputs = { filter, search, actions, notice: null };
  render(<FriendsPage {...inputs} onFilter={vi.fn()} onSearch={vi.fn()} />);
}

const textsOf = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);

/** The body in short: headings, lone lines, who is listed, and the buttons outside rows. */
const outline = () =>
  [...document.querySelectorAll("h2, p[role=status], bdi, button")]
    .filter((each) => !each.closest("header, li button"))
    .map(({ textContent }) => textContent)
    .join(" | ");

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations, so the Avatar mock still returns
  // null.
  vi.clearAllMocks();
  signIn();
  useMyAccount.setState({ restricted: false });
  useMinuteClock.setState({ now: NOW });
  usePresence.setState({ presence: new Map() });
  // Ari is offline by an entry, bea is online as dnd, and cleo has no entry at all, which must
  // also count as offline.
  setPresence("ari", { status: "offline" });
  setPresence("bea", { status: "dnd" });
});

test.each<[FriendFilter, string, string]>([
  ["all", "", "Online — 1 | BEA | Offline — 2 | ARI | CLEO"],
  ["all", " Cle ", "Offline — 1 | CLEO"],
  ["online", "", "Online — 1 | BEA"],
  ["offline", "", "Offline — 2 | ARI | CLEO"],
  ["online", "ari", "No friend called “ari” | Find @ari"],
  ["all", "@bea", "No friend called “@bea” | Find @bea"],
  ["all", "x", "No friend called “x”"],
  ["all", "x y", "No friend called “x y”"],
  ["all", "x".repeat(33), `No friend called “${"x".repeat(33)}” | Find @${"x".repeat(32)}`],
  ["pending", "", "Requests for you — 2 | DEV | ESME | Sent — 1 | FINN"],
  ["pending", "x", "No requests match “x”."],
  ["blocked", "", "Blocked — 1 | GUS"],
  ["blocked", "x", "No one matches “x”."],
])("%s, searching for %j", (filter, search, shown) => {
  show(filter, { search });
  expect(outline()).toBe(shown);
});

// Columns are the filter, the outline on a free account, and the outline once that same page turns
// restricted, when the buttons for adding go away.
test.each<[FriendFilter, string, string]>([
  [
    "all",
    "Every glow starts with one friend | Add a friend | Email an invite instead",
    "No friends yet",
  ],
  ["online", "Nobody online right now | Add friend", "Nobody online right now"],
  ["offline", "Everyone's around", "Everyone's around"],
  ["pending", "No friend requests | Add friend", "No friend requests"],
  ["blocked", "No one blocked", "No one blocked"],
])("%s with nobody, and then on a restricted account", async (filter, free, restricted) => {
  // The "all" case has a search typed in, to show that having no friends wins over having no
  // match.
  show(filter, { lists: NOBODY, search: filter === "all" ? "typed" : "" });
  expect(outline()).toBe(free);
  await settle(() => useMyAccount.setState({ restricted: true }));
  expect(outline()).toBe(restricted);
});

test("only the busy person's buttons wait, and a restricted account can't accept", async () => {
  // True replaces the state outright: the state is the Set itself, on which the lists call has.
  useBusyIds.setState(new Set(["dev"]), true);
  show("pending");
  // Dev's Accept and Decline are disabled, which leaves esme's pair and finn's Cancel request.
  expect(textsOf("li button:not([disabled])")).toEqual(["Accept", "Decline", "Cancel request"]);
  await settle(() => useMyAccount.setState({ restricted: true }));
  // This selector counts disabled buttons too, so both incoming people show their Decline, and no
  // Accept is left.
  expect(textsOf("li button")).toEqual(["Decline", "Decline", "Cancel request"]);
});

test("a change of presence draws one row, and the minute draws none", async () => {
  show("all");
  // Returns the ids whose avatars were drawn during the change, each once however often it was
  // drawn. Clearing first leaves out the draws of the initial render.
  const drawnBy = async (change: () => void) => {
    vi.mocked(Avatar).mockClear();
    await settle(change);
    return [...new Set(vi.mocked(Avatar).mock.calls.map(([{ id }]) => id))];
  };
  const activity = { name: "Chess", since: new Date(NOW).toISOString() };

  expect(await drawnBy(() => setPresence("bea", { activity }))).toEqual(["bea"]);
  // Cleo had no presence and now moves up to the online group, as the order of the texts at the
  // end shows; still no other row is drawn.
  expect(await drawnBy(() => setPresence("cleo", { statusText: "Tea" }))).toEqual(["cleo"]);
  // 65 minutes after the activity began, its text must read 1h 5m, but that text has to change
  // without drawing the row around it.
  expect(await drawnBy(() => useMinuteClock.setState({ now: NOW + 65 * 60_000 }))).toEqual([]);
  expect(textsOf("li p[title]")).toEqual(["Playing Chess · 1h 5m", "Tea", "Offline"]);
});

test("a press on the row messages the friend; one in its menu does only what it says", async () => {
  const stream = { userId: "bea", source: "kick", title: "" } as FriendLiveStream;
  useFriendsLive.setState({ streams: new Map([["bea", stream]]) });
  host.answers("tools.request", { ok: true, data: {} });
  show("online");

  // Opening the menu, clicking its separator and choosing an item all happen inside bea's row, so
  // each of these clicks could reach the row's own handler.
  await press("More options for BEA");
  fireEvent.click(screen.getByRole("separator"));
  await settle(() => fireEvent.click(screen.getByText("Mute BEA's live alerts")));
  await press("More options for BEA");
  await settle(() => useMyAccount.setState({ restricted: true }));
  // The changed label shows that the mute took effect, and the restriction leaves just these two
  // items.
  expect(textsOf("[role=menuitem]")).toEqual(["Unmute BEA's live alerts", "Block"]);
  expect(actions.onMessage).not.toHaveBeenCalled();

  fireEvent.click(screen.getByText("Live on Kick"));
  fireEvent.click(button("Message BEA"));
  // Two clicks, two calls: the live text messages through the row, and the Message button must not
  // count a second time as a press on the row.
  expect(actions.onMessage.mock.calls).toEqual([["bea"], ["bea"]]);
});
