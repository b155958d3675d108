/*
 * Tests the connections page as a person meets it, by clicking and reading, against a small server
 * made in the test. Loads are answered at once from the server's present state, while every other
 * request waits in a queue until the test answers it. That makes it possible to act between a
 * request and its answer, which is where quick ticks, late answers and a page that was left can go
 * wrong. The last table tests the wording of sync times without a page.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { type ApiResult, REFUSED, UNREADABLE } from "../../../../bridge/records/ApiResult";
import type {
  LinkedAccount,
  LiveAlertSettings,
  SteamAccount,
  StreamAccount,
} from "../../../../bridge/records/LinkedAccount";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../../tests/pages/mainScreen";
import { button, field, press, said } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { PACE_MS } from "../../../foundation/answers/paced";
import { nimbro } from "../../../foundation/bridge";
import { useFriends } from "../../../people/basics/friends";
import { ConnectionsSettings } from "./ConnectionsSettings";
import { syncedAgo } from "./texts";

/**
 * Two hours before the time that the fake clock starts at.
 */
const LINKED_AT = "2025-03-05T12:00:00.000Z";
/**
 * The index ends each id, so the three differ only in their last digit.
 */
const FRIENDS = ["Ana", "Ben", "Cy"].map((displayName, index) =>
  aFriend({ id: `9b2e4f10-6c7d-4a83-b5e1-00000000000${index}`, displayName }),
);
const [ANA, BEN, CY] = FRIENDS.map(({ id }) => id) as [string, string, string];

/**
 * A streaming account that tells chosen friends, with none chosen yet. Tests name only the
 * settings that matter to them.
 */
const channel = (
  provider: StreamAccount["provider"],
  settings: Partial<LiveAlertSettings> = {},
): StreamAccount => ({
  provider,
  displayName: "wren",
  linkedAt: LINKED_AT,
  live: null,
  settings: {
    tellFriends: "chosen",
    chosen: [],
    showLive: true,
    postInConstellations: false,
    ...settings,
  },
});
const steam: SteamAccount = {
  provider: "steam",
  displayName: "Wren",
  linkedAt: LINKED_AT,
  gameCount: 1234,
  syncedAt: null,
  settings: { myGames: true, playing: true, showLink: true },
};

/**
 * A request that still waits. Calling answer resolves it and lets the page settle, so a test can
 * look at the screen right after.
 */
interface Sent {
  line: string;
  body: unknown;
  answer: (result: ApiResult<unknown>) => Promise<void>;
}

/** The page, with a server that has these accounts. All but loads wait for the test to answer them. */
async function open(...accounts: LinkedAccount[]) {
  // Tests change this object to say what the next load finds. Steam isn't available here, which
  // the test of linking relies on.
  const server = { accounts, available: { twitch: true, kick: true, steam: false }, fails: false };
  const sent: Sent[] = [];
  vi.spyOn(nimbro.tools, "request").mockImplementation((method, path, body) => {
    // A copy of the state at the time of the load, so that replacing the accounts later doesn't
    // alter an answer already given.
    if (method === "GET") return Promise.resolve(server.fails ? NOT_REACHED : ok({ ...server }));
    return new Promise((resolve) => {
      const answer = (result: ApiResult<unknown>) => settle(() => resolve(result));
      sent.push({ line: `${method} ${path}`, body, answer });
    });
  });
  const { unmount } = render(<ConnectionsSettings />);
  await settle();
  // Says that the accounts have changed, as the host would, then lets the pacing time go by, so
  // that the load is really made.
  async function reload(): Promise<void> {
    await host.sends({ type: "connections:changed" });
    await pass(PACE_MS);
  }
  // take gives the oldest waiting request and removes it. When none waits it gives undefined
  // despite the cast, and the test fails at its next use.
  return { server, sent, take: () => sent.shift() as Sent, reload, unmount };
}

const box = (name: string) => screen.getByRole<HTMLInputElement>("checkbox", { name });
const tick = (name: string) => settle(() => fireEvent.click(box(name)));
/**
 * Looks up every friend's box and throws if one is missing, so it also proves that all three are
 * drawn.
 */
const ticked = () =>
  FRIENDS.flatMap(({ displayName }) => (box(displayName).checked ? displayName : []));
const listed = (chosen: string[]) => ({ settings: { chosen } });

beforeEach(() => {
  // Fake timers let the pacing be skipped in no time and keep "today" fixed for the texts with
  // dates.
  vi.useFakeTimers({ now: new Date("2025-03-05T14:00:00.000Z") });
  signIn();
  // Put straight into the store, so the list of friends is there at the first render.
  const lists = { friends: FRIENDS, incoming: [], outgoing: [], blocked: [] };
  useFriends.setState({ lists });
});

test("of three quick ticks none undoes another, and a refused one takes back only itself", async () => {
  const { server, sent, take, reload } = await open(channel("twitch"));
  for (const name of ["Ana", "Ben", "Cy"]) await tick(name);
  // All three show as ticked, yet only one request is out: the other two wait for its answer.
  expect([ticked(), sent.length]).toEqual([["Ana", "Ben", "Cy"], 1]);

  const first = take();
  expect(first.body).toEqual(listed([ANA]));
  // The server changes before it answers, so that a load set off by the answer finds the new
  // state.
  server.accounts = [channel("twitch", { chosen: [ANA] })];
  await first.answer(ok({ account: server.accounts[0] }));
  expect(ticked()).toEqual(["Ana", "Ben", "Cy"]);

  const second = take();
  // Cy is ticked on the screen but not in this body: each request adds its own tick to what was
  // saved before it.
  expect(second.body).toEqual(listed([ANA, BEN]));
  await second.answer(REFUSED);
  expect([ticked(), said("alert")]).toEqual([["Ana", "Cy"], REFUSED.message]);

  const third = take();
  // Built after the refusal, and so without Ben.
  expect(third.body).toEqual(listed([ANA, CY]));
  server.accounts = [channel("twitch", { chosen: [ANA, CY] })];
  await third.answer(ok(null));
  await reload();
  // The refusal is still told after a good load, since loading clears only problems of loading.
  expect([ticked(), said("alert")]).toEqual([["Ana", "Cy"], REFUSED.message]);
  screen.getByText("2 friends picked");
});

test("both channels get the settings of the first, and what one of them refuses is loaded anew", async () => {
  // Kick is given first on purpose. The page must still take Twitch as the first and show its
  // settings.
  const { server, take } = await open(
    channel("kick", { tellFriends: "off" }),
    channel("twitch", { tellFriends: "off", chosen: [BEN] }),
  );
  await settle(() => fireEvent.click(field("Tell my friends")));
  const [twitch, kick] = [take(), take()];
  // Each site gets its own request, with just the one setting that was changed.
  expect([twitch, kick]).toMatchObject(
    ["twitch", "kick"].map((site) => ({
      line: `PATCH /connections/${site}`,
      body: { settings: { tellFriends: "all" } },
    })),
  );
  server.accounts = [channel("twitch", { tellFriends: "all", chosen: [BEN] }), channel("kick")];
  await twitch.answer(ok({ account: server.accounts[0] }));
  // One refusal counts for both, so the change is taken back. The switch is on afterwards because
  // the accounts are loaded anew and Twitch did save it.
  await kick.answer(REFUSED);
  expect([field("Tell my friends").checked, said("alert")]).toEqual([true, REFUSED.message]);

  await settle(() => fireEvent.click(field("Only friends I choose")));
  // Turning the alerts on sent "all" and no picks, so the earlier choice of Ben is still there.
  expect(ticked()).toEqual(["Ben"]);
});

test("an account is linked on the site's own page, which no unsafe address can pass for", async () => {
  const opened = vi.spyOn(window, "open").mockReturnValue(null);
  vi.spyOn(console, "error").mockReturnValue();
  const { server, take, reload } = await open();
  expect(button("Link Steam").disabled).toBe(true);
  screen.getByText("Steam linking isn't set up on this server yet.");

  await press("Link Twitch");
  // The answer is well formed but its address is no web page. It has to end as a problem, with
  // nothing opened.
  await take().answer(ok({ url: "file:///bin/sh" }));
  expect([opened.mock.calls, said("alert")]).toEqual([[], UNREADABLE.message]);

  // A failed load puts a problem on the page first, so that the loop can show that a new start
  // clears it.
  server.fails = true;
  await reload();
  // The same button twice: once the page has been opened, its label changes, and it can be opened
  // again.
  for (const name of ["Link Twitch", "Open again"]) {
    await press(name);
    await take().answer(ok({ url: `https://sign-in.example/${name}` }));
    expect(said("alert")).toBeUndefined();
  }
  expect(opened).toHaveBeenCalledTimes(2);

  // The link is finished outside the page, which learns of it from the reload alone.
  Object.assign(server, { accounts: [channel("twitch")], fails: false });
  await reload();
  expect(said("status")).toBe("Twitch is linked.");
  screen.getByText("NOT LINKED YET");

  await press("Unlink Twitch");
  // The first press opens the question; this one confirms it in the dialog.
  await press("Unlink");
  server.accounts = [];
  await take().answer(ok(null));
  // The notice that Twitch is linked must not outlive the account.
  expect(said("status")).toBeUndefined();
  screen.getByText("LINK AN ACCOUNT");
});

test("a double click opens a site once", async () => {
  const { sent, take } = await open();
  vi.spyOn(window, "open").mockReturnValue(null);
  await press("Link Kick");
  await take().answer(ok({ url: "https://kick.example/sign-in" }));
  // detail counts the clicks in a row, so 2 stands for the second half of a double click. The
  // button is enabled again by then, and only the count holds it back.
  await settle(() => fireEvent.click(button("Open again"), { detail: 2 }));
  expect(sent).toEqual([]);
});

test("a page that was left opens no browser", async () => {
  const opened = vi.spyOn(window, "open").mockReturnValue(null);
  const { take, unmount } = await open();
  await press("Link Kick");
  // The request is still out when the page goes, and its good answer comes to nobody.
  unmount();
  await take().answer(ok({ url: "https://kick.example/sign-in" }));
  expect(opened).not.toHaveBeenCalled();
});

test("a late answer closes only its own question, and a good load clears what a bad one said", async () => {
  const { server, take, reload } = await open(channel("twitch"), steam);
  server.fails = true;
  await reload();
  expect(said("alert")).toBe(NOT_REACHED.message);

  await press("Unlink Twitch");
  await press("Unlink");
  // Cancelling doesn't stop the request for Twitch, which is answered only after the question
  // about Steam is open.
  await press("Cancel");
  await press("Unlink Steam");
  server.fails = false;
  server.accounts = [steam];
  await take().answer(ok(null));
  // The late answer removes Twitch but must leave the dialog for Steam standing.
  expect(screen.getByRole("alertdialog").textContent).toContain("Unlink Steam?");
  expect([said("alert"), screen.queryByText("Twitch · wren")]).toEqual([undefined, null]);
});

// The hint about Game details needs both a count of 0 and games that aren't public. With either
// one alone the plain count is given, and 1 takes the singular.
test.each([
  [{ count: 1, publicGames: true }, "Synced 1 game from Steam."],
  [{ count: 1234, publicGames: false }, "Synced 1234 games from Steam."],
  [{ count: 0, publicGames: true }, "Synced 0 games from Steam."],
  [
    { count: 0, publicGames: false },
    "Steam didn't share any games. Check that your Game details are Public on Steam.",
  ],
])("a sync of %j says: %s", async (synced, expected) => {
  const { take } = await open(steam);
  screen.getByText("Linked Mar 5 · 1,234 games · not synced yet");
  await press("Sync now");
  expect(button("Syncing…").disabled).toBe(true);
  await take().answer(ok(synced));
  expect(said("status")).toBe(expected);
});

// Each unit is rounded down: 100 seconds is 1 minute. After five days the date of the sync itself
// is shown, which is Mar 5 here because LINKED_AT serves as its time.
test.each([
  [30, "synced just now"],
  [100, "synced 1 minute ago"],
  [59 * 60, "synced 59 minutes ago"],
  [2 * 3600, "synced 2 h ago"],
  [5 * 86_400, "synced Mar 5"],
])("a sync %d seconds ago reads: %s", (seconds, expected) => {
  expect(syncedAgo(LINKED_AT, Date.parse(LINKED_AT) + seconds * 1000)).toBe(expected);
});
