import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { BoardConstellation, BoardTile } from "../../../bridge/records/Board";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { button, press, said } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { useToast } from "../../foundation/toast";
import { BoardGrid } from "./BoardGrid";

const walkers = (changes: Partial<BoardConstellation> = {}): BoardTile => ({
  kind: "constellation",
  constellation: {
    id: "w",
    name: "Walkers",
    color: "violet",
    iconVersion: null,
    memberCount: 1,
    visibility: "public",
    joined: false,
    ...changes,
  },
});

const game = (name: string, seconds?: number, cover?: string) => ({
  key: name,
  name,
  seconds,
  cover,
});

const onOpenConstellation = vi.fn();
const onAllGames = vi.fn();

const draw = (tiles: BoardTile[], preview?: boolean) =>
  render(<BoardGrid name="Mira" {...{ tiles, preview, onOpenConstellation, onAllGames }} />);

const pressables = () =>
  [...document.querySelectorAll("a, button")].map(({ textContent }) => textContent);

beforeEach(() => {
  vi.clearAllMocks();
  signIn();
});

test("play times, and what only a card offers", async () => {
  const games = [game("A"), game("B", 3599), game("C", 3600), game("D", 5400, "1")];
  const tiles: BoardTile[] = [{ kind: "games", games }, walkers()];
  const { unmount } = draw(tiles);
  const times = [...document.querySelectorAll("li li")].map(({ textContent }) => textContent);
  expect(times).toEqual(["AA", "BB59 minutes", "CC1 h", "D2 h"]);
  expect(pressables()).toEqual(["All Mira’s games (My games)", "Game info by IGDB", "Join"]);
  await press("All Mira’s games (My games)");
  expect(onAllGames).toHaveBeenCalledOnce();

  unmount();
  draw(tiles, true);
  expect(pressables()).toEqual([]);
});

test("joining: refused, then done, then opened", async () => {
  draw([walkers()]);
  const answer = host.holds("constellations.request");
  await press("Join");
  expect(button("Join").disabled).toBe(true);
  await answer(NOT_REACHED);
  expect([said("alert"), button("Join").disabled]).toEqual([NOT_REACHED.message, false]);

  host.answers("constellations.request", ok(null));
  await press("Join");
  expect(host.calls("constellations.request")[1]).toEqual(["POST", "/constellations/w/join", {}]);
  expect([said("alert"), pressables()]).toEqual([undefined, ["Open"]]);
  await press("Open");
  expect(onOpenConstellation.mock.calls).toEqual([["w"]]);
});

test("a refusal finds whoever has left the board meanwhile", async () => {
  const { unmount } = draw([walkers()]);
  const answer = host.holds("constellations.request");
  await press("Join");
  unmount();
  await answer(NOT_REACHED);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
});

test("a request to join belongs to its constellation", async () => {
  host.answers("constellations.request", ok({ requested: true }));
  const { rerender } = draw([walkers({ visibility: "approval" })]);
  await press("Ask to join");
  expect(pressables()).toEqual([]);
  expect(document.activeElement?.textContent).toBe("Asked to join");

  const tiles = [walkers({ id: "t", visibility: "approval" })];
  rerender(<BoardGrid name="Mira" {...{ tiles, onOpenConstellation }} />);
  expect(pressables()).toEqual(["Ask to join"]);
});
