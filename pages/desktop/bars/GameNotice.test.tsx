import { act, fireEvent, render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { GameState } from "../../../bridge/records/GameState";
import { host } from "../../../tests/pages/host";
import { setFocused } from "../../../tests/pages/mainScreen";
import { press, said, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aGameState } from "../../../tests/records";
import { useGameState } from "../basics/gameState";
import { GameNotice } from "./GameNotice";

const SHOWN_MS = 15_000;
const TOLD = "Your friends can now see you're playing Moss & Lanterns.";

const see = (current: string | null, noticeShown = false, changes: Partial<GameState> = {}) =>
  act(() => useGameState.setState(aGameState({ current, noticeShown, ...changes })));

const wasTold = () => host.calls("games.noticeShown").length > 0;

function comeToFront(): void {
  setFocused(true);
  fireEvent.focus(window);
}

test("the first game is told of once the window is in front, for 15 seconds", async () => {
  vi.useFakeTimers();
  signIn();
  setFocused(false);
  render(<GameNotice />);
  see("Moss & Lanterns");
  await wait(SHOWN_MS);
  see(null);
  expect([said("status"), wasTold()]).toEqual([undefined, false]);

  comeToFront();
  expect([said("status"), wasTold()]).toEqual([TOLD, true]);
  see(null, true);
  await wait(SHOWN_MS - 1);
  expect(said("status")).toBe(TOLD);
  await wait(1);
  expect(said("status")).toBeUndefined();
});

test("it follows what its person says of the game meanwhile", () => {
  signIn();
  setFocused(true);
  render(<GameNotice />);
  see("Moss");
  see("Moss & Lanterns", true);
  expect(said("status")).toBe(TOLD);
  see(null, true, { enabled: false });
  expect(said("status")).toBeUndefined();
  see("Moss & Lanterns", true);
  see(null, true, { hidden: ["Moss & Lanterns"] });
  expect(said("status")).toBeUndefined();
});

test("dismissed, it stays away, and whoever was told before never sees it", async () => {
  signIn();
  setFocused(true);
  render(<GameNotice />);
  see("Moss & Lanterns", true);
  expect([said("status"), wasTold()]).toEqual([undefined, false]);
  see("Moss & Lanterns");
  await press("Dismiss");
  see("Another");
  expect(said("status")).toBeUndefined();
});
