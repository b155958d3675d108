import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ConnectedApp } from "../../../../bridge/records/ConnectedApp";
import type { GameLink } from "../../../../bridge/records/GameLink";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok, pass } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { startMinuteClock } from "../../../foundation/time/minuteClock";
import { ConnectedAppsSettings } from "../apps/ConnectedAppsSettings";
import { GameServersSettings } from "../gameServers/GameServersSettings";

const SINCE = "2025-01-09T12:00:00.000Z";
const CODE_REFUSED = { ...NOT_REACHED, message: "That code ran out." };

const ago = (hours: number) => new Date(Date.parse(NOW) - hours * 3_600_000).toISOString();

const anApp = (changes: Partial<ConnectedApp> = {}): ConnectedApp => ({
  appId: "moss",
  name: "Moss Maps",
  firstParty: false,
  website: null,
  scopes: [],
  constellations: [],
  since: SINCE,
  lastUsedAt: null,
  ...changes,
});

const aLink = (changes: Partial<GameLink> = {}): GameLink => ({
  id: "valley",
  game: "minecraft",
  serverName: "Lantern Valley",
  playerName: "wren_builds",
  roles: [],
  createdAt: SINCE,
  lastUsedAt: null,
  ...changes,
});

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
  startMinuteClock()();
  signIn();
});

const openApps = (...apps: ConnectedApp[]) => {
  host.answers("apps.request", ok({ apps }));
  return settle(() => render(<ConnectedAppsSettings />));
};

const openGames = (...servers: GameLink[]) => {
  host.answers("apps.request", ok({ servers }));
  return settle(() => render(<GameServersSettings />));
};

const lines = () =>
  [...document.querySelectorAll("li :is(header, p)")].map(({ textContent }) => textContent);
const changes = () => host.calls("apps.request").filter(([method]) => method !== "GET");
const question = () => screen.queryByRole("alertdialog")?.querySelector("h2")?.textContent;
const answerQuestion = (name: string) =>
  settle(() => {
    const buttons = [...(screen.getByRole("alertdialog").querySelectorAll("button") ?? [])];
    buttons.find(({ textContent }) => textContent === name)?.click();
  });

test.each<[Partial<ConnectedApp>, string[]]>([
  [{}, ["Moss Maps", "Can see: name and photo", "Allowed Jan 9 · not used yet"]],
  [
    { website: "https://moss.example", scopes: ["roles"], lastUsedAt: ago(0) },
    ["Moss Maps· moss.example", "Can see: name and photo", "Allowed Jan 9 · used 1 min ago"],
  ],
  [
    {
      firstParty: true,
      scopes: ["roles", "email"],
      constellations: ["Owls", "Larks"],
      lastUsedAt: ago(36),
    },
    [
      "Moss MapsMade by Nimbro",
      "Can see: name and photo, email, your roles in Owls, Larks",
      "Allowed Jan 9 · used Mar 2",
    ],
  ],
])("an app with %o reads %j", async (changes, expected) => {
  await openApps(anApp(changes));
  expect(lines()).toEqual(expected);
});

test.each<[Partial<GameLink>, string, string]>([
  [{}, "no roles", "no joins yet"],
  [{ roles: ["Cook"], lastUsedAt: ago(0.7) }, "role Cook", "last join 42 min ago"],
  [{ roles: ["Cook", "Judge"], lastUsedAt: ago(23.9) }, "roles Cook, Judge", "last join 23 h ago"],
  [{ lastUsedAt: ago(36) }, "no roles", "last join yesterday"],
  [{ lastUsedAt: ago(48) }, "no roles", "last join Mar 1"],
])("a game server with %o reads %s, %s", async (changes, roles, use) => {
  await openGames(aLink(changes));
  expect(lines().slice(1)).toEqual([`Playing as wren_builds · ${roles}`, `Linked Jan 9 · ${use}`]);
});

test("a list is empty only after a good load, which also clears what a bad one said", async () => {
  host.answers("apps.request", NOT_REACHED);
  await settle(() => render(<ConnectedAppsSettings />));
  expect([said("alert"), screen.queryByText(/^No apps yet/)]).toEqual([NOT_REACHED.message, null]);
  host.answers("apps.request", ok({ apps: [] }));
  await pass(3000);
  expect(said("alert")).toBeUndefined();
  screen.getByText(/^No apps yet/);
});

test("a late answer closes no other question, and a refusal leaves the app", async () => {
  await openApps(anApp(), anApp({ appId: "fern", name: "Fern Notes" }));
  const [moss, fern] = screen.getAllByRole<HTMLButtonElement>("button", { name: "Disconnect" });
  const answer = host.holds("apps.request");
  await settle(() => moss?.click());
  await answerQuestion("Disconnect");
  await answerQuestion("Cancel");
  expect([moss?.disabled, fern?.disabled]).toEqual([true, false]);
  await settle(() => fern?.click());
  await answer(NOT_REACHED);
  expect([question(), moss?.disabled]).toEqual(["Disconnect Fern Notes?", false]);
  expect(said("alert")).toBe(NOT_REACHED.message);

  host.answers("apps.request", ok({ apps: [anApp()] }));
  await answerQuestion("Disconnect");
  expect([question(), lines()[0], lines().length]).toEqual([undefined, "Moss Maps", 3]);
  expect(said("alert")).toBeUndefined();
  expect(changes()).toEqual([
    ["DELETE", "/account/connected-apps/moss", null],
    ["DELETE", "/account/connected-apps/fern", null],
  ]);
});

test("a disconnected app goes at once, also when the list can't be loaded anew", async () => {
  await openApps(anApp(), anApp({ appId: "fern", name: "Fern Notes" }));
  await settle(() => screen.getAllByRole("button", { name: "Disconnect" })[0]?.click());
  const answer = host.holds("apps.request");
  await answerQuestion("Disconnect");
  const list = host.holds("apps.request");
  await answer(ok(null));
  expect([question(), lines()[0], lines().length]).toEqual([undefined, "Fern Notes", 3]);
  await list(NOT_REACHED);
  expect([said("alert"), lines().length]).toEqual([NOT_REACHED.message, 3]);
});

test("an app that was disconnected elsewhere goes, with a word on why", async () => {
  await openApps(anApp());
  await press("Disconnect");
  const answer = host.holds("apps.request");
  await answerQuestion("Disconnect");
  host.answers("apps.request", ok({ apps: [] }));
  await answer({ ok: false, error: "not_found", message: "Gone." });
  expect([said("alert"), lines(), question()]).toEqual(["Gone.", [], undefined]);
});

const boxes = () => [...document.querySelectorAll("form span[data-next]")];
const preview = {
  game: "fivem",
  serverName: "Harbour Nights",
  constellationName: "Harbour Crew",
  member: true,
  playerName: "Old Wren",
  replaces: null,
};

test.each([
  ["123-456", "123456", true],
  ["a1b2c3 4", "1234", false],
  ["12 34 56", "12345", false],
])("%j fills the boxes with %s", async (typed, digits, isWhole) => {
  await openGames();
  await press("Enter a code");
  await type("Code", typed);
  const next = boxes().find((box) => box.getAttribute("data-next") === "true");
  expect(
    boxes()
      .map(({ textContent }) => textContent)
      .join(""),
  ).toBe(digits);
  expect([boxes().indexOf(next as Element), button("Next").disabled]).toEqual([
    isWhole ? -1 : digits.length,
    !isWhole,
  ]);
  host.answers("apps.request", CODE_REFUSED);
  await settle(() => fireEvent.submit(field("Code").form as HTMLFormElement));
  expect(changes().length).toBe(isWhole ? 1 : 0);
});

test("what is found for a code that has been changed since does not show", async () => {
  await openGames();
  await press("Enter a code");
  await type("Code", "123456");
  const answer = host.holds("apps.request");
  await press("Next");
  await type("Code", "12345");
  await answer(ok({ preview }));
  expect(field("Code").value).toBe("12345");
});

test("a link that is made after its dialog was closed still counts", async () => {
  await openGames();
  await press("Enter a code");
  await type("Code", "123456");
  host.answers("apps.request", CODE_REFUSED);
  await press("Next");
  expect(said("alert")).toBe(CODE_REFUSED.message);
  await type("Code", "123 457");
  expect(said("alert")).toBeUndefined();
  host.answers("apps.request", ok({ preview: { ...preview, replaces: "Young Wren" } }));
  await press("Next");
  screen.getByText("Young Wren");

  const lost = host.holds("apps.request");
  await press("Link");
  host.answers("apps.request", ok({ servers: [aLink({ serverName: "Linked after all" })] }));
  await lost(NOT_REACHED);
  expect([said("alert"), lines()[0]]).toEqual([NOT_REACHED.message, "Linked after all"]);

  const answer = host.holds("apps.request");
  await press("Link");
  await press("Cancel");
  await press("Enter a code");
  host.answers("apps.request", ok({ servers: [aLink()] }));
  await answer(ok({ serverName: "Harbour Nights" }));
  expect(said("status")).toBe(
    "Linked to Harbour Nights. Go back to the game: you'll join in a moment.",
  );
  expect([field("Code").value, lines()[0]]).toEqual(["", "Lantern Valley"]);
  expect(changes().at(-1)).toEqual(["POST", "/account/game-links", { code: "123457" }]);
});

test("that a server is linked is said until that one is unlinked", async () => {
  const servers = [aLink(), aLink({ id: "harbour", serverName: preview.serverName })];
  await openGames(...servers);
  await press("Enter a code");
  await type("Code", "123456");
  host.answers("apps.request", ok({ preview }));
  await press("Next");
  const answer = host.holds("apps.request");
  await press("Link");
  host.answers("apps.request", ok({ servers }));
  await answer(ok({ serverName: preview.serverName }));

  const isSaid = [];
  for (const _ of servers) {
    await settle(() => screen.getAllByRole("button", { name: "Unlink" })[0]?.click());
    await answerQuestion("Unlink");
    isSaid.push(said("status") !== undefined);
  }
  expect(isSaid).toEqual([true, false]);
});
