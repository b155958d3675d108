/*
 * Tests the activity section with the real game state store on top of a fake host. The host's
 * first answer and its later announcements feed the store, and the tests check the buttons, the
 * texts, the requests and where the keyboard focus ends up.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, onTestFinished, test } from "vitest";
import type { GameState } from "../../../../bridge/records/GameState";
import { host, settle } from "../../../../tests/pages/host";
import { button, field, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aGameState } from "../../../../tests/records";
import { startGameState } from "../../../desktop/basics/gameState";
import { ActivitySection } from "./ActivitySection";

const PROGRAM = "Pick the game from what's running";
const NAME = "Name friends will see";

async function open(changes: Partial<GameState> = {}) {
  signIn();
  host.answers("games.state", aGameState(changes));
  // Starting the store returns the function that stops it, which runs when the test ends so that
  // nothing listens on into the next.
  onTestFinished(startGameState());
  render(<ActivitySection />);
  await settle();
}

const buttons = () => screen.queryAllByRole("button").map(({ textContent }) => textContent);

// Hiding a game needs a detected one. Without support for detection, even adding is gone, and only
// hidden games can still be shown again.
test.each([
  ["shared", {}, ["Never show this game", "Add a game"], "Playing Chess"],
  [
    "kept",
    { enabled: false },
    ["Never show this game", "Add a game"],
    "Detected (not shared) Chess",
  ],
  ["none", { detected: null }, ["Add a game"], "No game detected"],
  [
    "no detection",
    { supported: false, hidden: ["Go"] },
    ["Show again"],
    "Nimbro can spot the game you’re playing on Windows.",
  ],
])("what friends see, and what can be done about it: %s", async (_, state, expected, text) => {
  await open(state);
  expect(buttons()).toEqual(expected);
  expect(document.body.textContent).toContain(text);
});

test("a late answer brings back nothing that the host has changed since", async () => {
  await open({ hidden: ["Go", "Ludo"] });
  const answer = host.holds("games.hide");
  await settle(() => fireEvent.click(screen.getAllByText("Show again")[0] as HTMLElement));
  await host.announces("games.onChange", aGameState({ hidden: ["Ludo"] }));
  await host.announces("games.onChange", aGameState({ hidden: [] }));
  // This answer still lists Ludo, but the host has announced an empty list since. The announcement
  // has to win, so the heading stays away.
  await answer(aGameState({ hidden: ["Ludo"] }));
  expect(host.calls("games.hide")).toEqual([["Go", false]]);
  expect(screen.queryByText("Hidden games")).toBeNull();
});

test.each([
  ["Never show this game", { detected: null }],
  ["Show again", { hidden: [] }],
])("the keyboard goes on beside what has gone: %s", async (action, changes) => {
  await open({ hidden: ["Go"] });
  const answer = host.holds("games.hide");
  await press(action);
  const state = aGameState({ hidden: ["Go"], ...changes });
  await host.announces("games.onChange", state);
  await answer(state);
  const { activeElement: focused, body } = document;
  // The pressed button is gone, so the focus must be on something around "Add a game". The body
  // contains that too and would pass for lost focus, hence the first check.
  expect(focused !== body && focused?.contains(button("Add a game"))).toBe(true);
});

test("a game is added from what runs, and a refusal loses nothing that was typed", async () => {
  await open();
  const answer = host.holds("games.running");
  await press("Add a game");
  expect(field(PROGRAM).disabled).toBe(true);
  await answer([
    { exe: "moth.exe", title: "M".repeat(70) },
    { exe: "notes.exe", title: "Notes" },
  ]);
  const choose = (exe: string) => type(PROGRAM, exe);
  // Blanks count as no name, so choosing a program still fills in its title, cut from 70 letters
  // to 64.
  await type(NAME, "  ");
  await choose("moth.exe");
  expect(field(NAME).value).toBe("M".repeat(64));
  await type(NAME, " Moth Quest ");
  // The name typed by hand survives the choice of another program.
  await choose("notes.exe");

  await press("Add game");
  expect(host.calls("games.add")).toEqual([["notes.exe", "Moth Quest"]]);
  // The first try wasn't taken: the name was sent trimmed, yet the field keeps its spaces and the
  // form can be sent again.
  expect([field(NAME).value, button("Add game").disabled]).toEqual([" Moth Quest ", false]);
  host.answers("games.add", aGameState());
  await press("Add game");
  expect(document.activeElement).toBe(button("Add a game"));
});
