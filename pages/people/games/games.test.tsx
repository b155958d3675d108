import { cleanup, fireEvent, render, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { PlayedGame, PlayedGames } from "../../../bridge/records/PlayedGame";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../tests/pages/mainScreen";
import { press, said } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { PACE_MS } from "../../foundation/answers/paced";
import { useToast } from "../../foundation/toast";
import { MyGamesPanel } from "./MyGamesPanel";

beforeEach(() => void signIn());

const game = (name: string, changes: Partial<PlayedGame> = {}): PlayedGame => ({
  key: name.toLowerCase(),
  name,
  cover: null,
  seconds: 5400,
  lastPlayedAt: new Date().toISOString(),
  favorite: false,
  hidden: false,
  steam: false,
  ...changes,
});

const chess = game("Chess");
const star = { ...chess, favorite: true };
const farm = game("Farm");

const list = (games: PlayedGame[], more: Partial<PlayedGames> = {}) =>
  ok({ games, visibility: "friends", ...more });

async function open(isMe = false) {
  render(<MyGamesPanel userId="milo" name=" Milo Okafor " isMe={isMe} onClose={vi.fn()} />);
  await settle();
}

/** Headings and games, from the top. */
const shown = () =>
  [...screen.getByRole("dialog").querySelectorAll("h2, h3, strong")].map(
    (each) => each.textContent,
  );

test.each([
  [list([farm, star]), ["Milo's games", "Favorites", "Chess", "Most played", "Farm"]],
  [list([star]), ["Milo's games", "Favorites", "Chess"]],
  [list([farm]), ["Milo's games", "Farm"]],
  [list([]), ["Milo's games", "No games yet"]],
])(
  "a friend's games stand under headings when there are favorites: %#",
  async (answer, expected) => {
    host.answers("constellations.request", answer);
    await open();
    expect(shown()).toEqual(expected);
    expect(screen.getAllByRole("button")).toHaveLength(1);
  },
);

test.each([
  [list([], { shared: false }), "status", "Milo keeps their games for friends only."],
  [
    list([], { shared: false, visibility: "only_me" }),
    "status",
    "Milo keeps their games to themselves.",
  ],
  [NOT_REACHED, "alert", NOT_REACHED.message],
] as const)("why a friend's games are not there: %#", async (answer, role, text) => {
  host.answers("constellations.request", answer);
  await open();
  expect(said(role)).toBe(text);
});

test("my games open without what went wrong the last time", async () => {
  host.answers("constellations.request", NOT_REACHED);
  await open(true);
  expect(said("alert")).toBe(NOT_REACHED.message);
  cleanup();
  host.holds("constellations.request");
  await open(true);
  expect(said("alert")).toBeUndefined();
});

test("my games come by themselves once the line is back", async () => {
  vi.useFakeTimers();
  host.answers("constellations.request", NOT_REACHED);
  await open(true);
  await pass(PACE_MS);
  host.answers("constellations.request", list([chess]));
  await host.sends({ type: "connection", connected: true });
  expect([said("alert"), shown()]).toEqual([undefined, ["My games", "Chess"]]);
});

test("two quick changes end as the server has them, whichever answer comes last", async () => {
  host.answers("constellations.request", list([chess, farm]));
  await open(true);
  const starChess = host.holds("constellations.request");
  await press("Star Chess as a favorite");
  const hideFarm = host.holds("constellations.request");
  await press("Hide Farm from others");
  await press("Hide Farm from others");
  const sent = host.calls("constellations.request").filter(([method]) => method === "PUT");
  expect(sent).toEqual([
    ["PUT", "/games/me/6368657373", { favorite: true }],
    ["PUT", "/games/me/6661726d", { hidden: true }],
  ]);

  const hidden = { ...farm, hidden: true };
  await hideFarm(list([star, hidden]));
  host.answers("constellations.request", list([star, hidden]));
  await starChess(list([star, farm]));
  expect(shown()).toEqual(["My games", "Favorites", "Chess", "Most played", "Farm"]);
  expect(screen.getByText(/last played today · hidden/)).toBeTruthy();
});

test("who sees my games goes back when it is refused, and the reason stays until a change works", async () => {
  host.answers("constellations.request", list([chess]));
  await open(true);
  const audience = () => within(screen.getByRole("radiogroup", { name: "Who can see your games" }));
  const chosen = () => audience().getByRole<HTMLInputElement>("radio", { checked: true }).labels;

  const answer = host.holds("constellations.request");
  await settle(() => audience().getByLabelText("Only me").click());
  expect(chosen()?.[0]?.textContent).toBe("Only me");
  await answer(NOT_REACHED);
  expect(chosen()?.[0]?.textContent).toBe("Friends");

  host.answers("constellations.request", list([chess]));
  await host.sends({ type: "games:changed" });
  expect(said("alert")).toBe(NOT_REACHED.message);
  host.answers("constellations.request", ok({ games: [] }));
  await press("Remove Chess");
  expect([said("alert"), shown()]).toEqual([undefined, ["My games", "No games yet"]]);
});

test("whoever has closed the panel still hears that a game could not be hidden", async () => {
  host.answers("constellations.request", list([chess]));
  await open(true);
  const answer = host.holds("constellations.request");
  await press("Hide Chess from others");
  cleanup();
  await answer(NOT_REACHED);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
});

test("a double click removes one game, not the next one too", async () => {
  host.answers("constellations.request", list([chess, farm]));
  await open(true);
  host.answers("constellations.request", list([farm]));
  await press("Remove Chess");
  await settle(() => fireEvent.click(screen.getByLabelText("Remove Farm"), { detail: 2 }));
  expect(shown()).toEqual(["My games", "Farm"]);
  const removals = host.calls("constellations.request").filter(([method]) => method === "DELETE");
  expect(removals).toHaveLength(1);
});
