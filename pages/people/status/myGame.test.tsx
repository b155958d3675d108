/*
 * Checks how the game being played is worked out, shown and changed, from the pure choice between
 * sources up to the card with its buttons. Two sources feed it: the account's own status, set
 * straight into its store, and the game state of this computer, which the fake host answers or
 * announces. Most card tests start with open(), which fills both before rendering, then change one
 * source or press a button and read the line, the card and the calls the host received.
 */
import { fireEvent, render, renderHook, screen } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import type { MyStatus } from "../../../bridge/records/MyStatus";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import { button, field, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser, aGameState as here } from "../../../tests/records";
import { startGameState, useGameState } from "../../desktop/basics/gameState";
import { nimbro } from "../../foundation/bridge";
import { setErrorReportsOn } from "../../foundation/errorReports";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useToast } from "../../foundation/toast";
import { useMyAccount } from "../basics/account/myAccount";
import { myGameOf, useCover, useMyGame } from "../basics/myGame";
import { MyGameLine } from "./MyGameLine";

/**
 * The start time in the account's status; FOUND is that of the game detected on this computer.
 * They differ so that the table below shows which source a result was taken from.
 */
const SEEN = "2025-03-03T14:00:00.000Z";
const FOUND = "2025-03-03T13:30:00.000Z";
const SHARE = "Show what I’m playing";
const HIDE = "Don’t show this game";
const REAL = "What are you really playing?";

const playing = (name: string, activityFromSteam = false): MyStatus => ({
  status: "online",
  statusText: null,
  activity: { name, since: SEEN },
  activityFromSteam,
});

// With sharing on, the detected game wins, and takes the status's start time only when both name
// the same game: Chess with Chess gives SEEN, Chess with Go gives FOUND. With sharing off it stays
// Chess from FOUND and unshared, unless Steam tells of a game. With nothing detected here, the
// status's game counts as played elsewhere.
test.each([
  ["shared here", here(), "Chess", ["Chess", SEEN, true, "here"]],
  ["shared here, with another seen", here(), "Go", ["Chess", FOUND, true, "here"]],
  ["kept to myself", here({ enabled: false }), "Chess", ["Chess", FOUND, false, "here"]],
  ["kept here, told by Steam", here({ enabled: false }), "Go", ["Go", SEEN, true, "steam"]],
  ["none found here", here({ detected: null }), "Go", ["Go", SEEN, true, "elsewhere"]],
  ["no detection", here({ supported: false }), "Go", ["Go", SEEN, true, "elsewhere"]],
])("my game: %s", (_, state, seen, expected) => {
  // The Steam flag is read off the expected source, so the row that expects "steam" is the one
  // that sets it.
  const game = myGameOf(playing(seen, expected[3] === "steam"), state);
  // A null game passes through as null, so a missing result fails the comparison instead of
  // throwing here.
  expect(game && [game.name, game.since, game.shared, game.from]).toEqual(expected);
});

test("what the host announces is newer than its first answer", async () => {
  // Held before the state starts, so that the first question is still open when the announcement
  // comes. Its late answer has sharing on and must not overwrite the newer state with sharing off.
  const answer = host.holds("games.state");
  onTestFinished(startGameState());
  await host.announces("games.onChange", here({ enabled: false }));
  await answer(here());
  expect(useGameState.getState()).toEqual(here({ enabled: false }));
});

test("a picture is that of the game that runs now", async () => {
  // Each answer carries both pictures. The one to the first question could therefore fill in Go as
  // well, and the null below shows that it is dropped once the name has changed.
  const covers = ok({
    games: ["Chess", "Go"].map((name) => ({ key: name.toLowerCase(), name, cover: `${name}-1` })),
  });
  // The hold must be in place before the hook renders and asks. The second one likewise precedes
  // the rerender, so the two questions can be answered apart and in order.
  const answerFirst = host.holds("constellations.request");
  const { result, rerender } = renderHook(useCover, { initialProps: "Chess" });
  const answerSecond = host.holds("constellations.request");
  rerender("Go");
  await answerFirst(covers);
  expect(result.current).toBeNull();
  await answerSecond(covers);
  expect(result.current).toBe("Go-1");
  // Go's picture must not stay on for Chess, not even for one render.
  rerender("Chess");
  expect(result.current).toBeNull();
});

const onMyGames = vi.fn();

/**
 * Joins the hook to the line, so a change in either store reaches the card as new props.
 */
function Panel() {
  const game = useMyGame();
  const props = { cover: "co1", me: aUser(), status: "online", onMyGames } as const;
  return <MyGameLine game={game} {...props} />;
}

/** Opens the card of the game that I play. */
async function open(status: MyStatus, state = here({ supported: false })): Promise<void> {
  signIn();
  useMinuteClock.setState({ now: Date.parse(NOW) });
  useMyAccount.setState({ myStatus: status });
  host.answers("games.state", state);
  onTestFinished(startGameState());
  render(<Panel />);
  await settle();
  await settle(() => fireEvent.click(line()));
  // The card's code is imported when it is first opened. The test waits for that import and then
  // for the render that follows it.
  await vi.dynamicImportSettled();
  await settle();
}

/**
 * The button's name begins differently for a shared game and a private one, and the pattern finds
 * it in both states.
 */
const line = () => screen.getByRole("button", { name: /^(What friends see|Only you see this)/ });
const card = () => screen.queryByRole("dialog", { name: "What friends see" });
const flip = () => settle(() => fireEvent.click(field(SHARE)));

test("a game of this computer: the card follows what the host announces", async () => {
  await open(playing("Chess"), here());
  expect([line().textContent, card()?.textContent]).toEqual([
    "Playing Chess · 1h",
    expect.stringContaining("Playing for 1h · found on this computer"),
  ]);

  await flip();
  // The click only sends the wish. The line and the switch are read after the announcement, since
  // they follow the state the host tells of.
  expect(host.calls("games.setEnabled")).toEqual([[false]]);
  await host.announces("games.onChange", here({ enabled: false }));
  expect([line().textContent, field(SHARE).checked]).toEqual(["Only you · Playing Chess", false]);
  expect(card()?.textContent).toContain("Your normal status (not the game)");

  // No answer to games.hide has been set yet, and the card stays open. Once the host answers with
  // a state, the same press closes it.
  await press(HIDE);
  expect(card()).not.toBeNull();
  host.answers("games.hide", here({ detected: null }));
  await press(HIDE);
  expect([card(), host.calls("games.hide").at(-1)]).toEqual([null, ["Chess", true]]);
});

test("a game of my other computer: the change goes there, and a refusal says why", async () => {
  // Detection is off here, so the changes travel through status.activitySharing instead of the
  // games calls.
  host.answers("status.activitySharing", NOT_REACHED);
  await open(playing("Chess"));
  await press(HIDE);
  expect([said("status"), card() !== null]).toEqual(["No line.", true]);

  host.answers("status.activitySharing", ok(null));
  // Even after a good answer the switch stays on: the other computer has yet to act, and the
  // status still shows the game.
  await flip();
  expect([said("status"), field(SHARE).checked]).toEqual([
    "Sent to your computer. It changes in a moment.",
    true,
  ]);
  await press(HIDE);
  // All three attempts are listed in order, the refused one included.
  expect([card(), host.calls("status.activitySharing")]).toEqual([
    null,
    [[{ hide: "Chess" }], [{ share: false }], [{ hide: "Chess" }]],
  ]);
});

test("whoever has closed the card still hears that the game could not be hidden", async () => {
  await open(playing("Chess"));
  // The answer is held so that the second click on the line can close the card first. With no card
  // left to carry the message, the refusal must turn up as a toast.
  const answer = host.holds("status.activitySharing");
  await press(HIDE);
  await settle(() => fireEvent.click(line()));
  await answer(NOT_REACHED);
  expect([card(), useToast.getState().toast]).toEqual([null, NOT_REACHED.message]);
});

test("a game from Steam can't be changed here, but be put right", async () => {
  await open(playing("Chess", true));
  // Sharing and hiding are left out for a Steam game, so the focus lands on the correction button
  // instead.
  expect([screen.queryByLabelText(SHARE), screen.queryByText(HIDE)]).toEqual([null, null]);
  expect(document.activeElement).toBe(button("Not Chess? Tell us the right game"));
  await press("Open My games");
  expect([card(), onMyGames.mock.calls.length]).toEqual([null, 1]);
});

test("a name that is being typed stays with its game when that ends or another starts", async () => {
  host.answers("games.add", here());
  await open(playing("Chess"), here());
  await press("Not Chess? Tell us the right game");
  await type(REAL, "Draughts");
  // The game has to end in both sources, as either alone would still supply one. The open name
  // field then keeps the card, while the controls that need a running game go.
  await settle(() => useMyAccount.setState({ myStatus: { status: "online", statusText: null } }));
  await host.announces("games.onChange", here({ detected: null }));
  expect([field(REAL).value, screen.queryByLabelText(SHARE), screen.queryByText(HIDE)]).toEqual([
    "Draughts",
    null,
    null,
  ]);
  expect(card()?.textContent).toContain("Your normal status (not the game)");
  await host.announces("games.onChange", here({ detected: "Go", exe: "go.exe" }));
  await press("Send");
  // The name goes to chess.exe, for which it was typed, although go.exe is the game that runs by
  // now.
  expect(host.calls("games.add")).toEqual([["chess.exe", "Draughts"]]);

  // A real click starts with a pointerdown. Firing both catches a card that closes on the first
  // and is opened again by the second.
  await settle(() => fireEvent.pointerDown(line()));
  await settle(() => fireEvent.click(line()));
  expect(card(), "the next game's line closes it too").toBeNull();
});

test("a card without such a name goes with its game, for good", async () => {
  await open(playing("Chess"));
  await settle(() => useMyAccount.setState({ myStatus: { status: "online", statusText: null } }));
  expect(card()).toBeNull();
  // The earlier opening must not carry over: the next game brings back the line, but no card.
  await settle(() => useMyAccount.setState({ myStatus: playing("Go") }));
  expect([line().textContent, card()]).toEqual([expect.stringContaining("Playing Go"), null]);
});

const TAKEN = "Thanks! This computer will call it Go! Go! from now on.";
const REPORTED = "Thanks! We’ll look into it.";

// A state as the answer means this computer took the name, and null means it did not. The source
// is what the error report should name, or null where reports are off and none may be sent.
test.each([
  ["here", here(), here({ detected: "Go! Go!" }), true, "chess.exe", TAKEN],
  ["here, reports off", here(), here({ detected: "Go! Go!" }), false, null, TAKEN],
  ["here, refused", here(), null, true, "chess.exe", REPORTED],
  ["elsewhere", undefined, null, true, "elsewhere", REPORTED],
])("a wrong name, %s", async (_, state, answer, reportsOn, source, thanks) => {
  setErrorReportsOn(reportsOn);
  const reports = vi.spyOn(nimbro, "reportError");
  host.answers("games.add", answer);
  // An undefined state falls back to the default of open(), which has no detection. That makes the
  // last row a game from elsewhere.
  await open(playing("Chess"), state);
  await press("Not Chess? Tell us the right game");
  expect([document.activeElement, button("Send").disabled]).toEqual([field(REAL), true]);
  // The outer spaces must be gone in both the call and the report.
  await type(REAL, " Go! Go! ");
  await press("Send");
  expect(said("status")).toBe(thanks);
  // Only a game found on this computer has a program to rename, so the row from elsewhere expects
  // no games.add call.
  expect(host.calls("games.add")).toEqual(state ? [["chess.exe", "Go! Go!"]] : []);
  const message = `Wrong game: found "Chess" (${source}), really "Go! Go!"`;
  expect(reports.mock.calls).toEqual(source ? [[{ message, where: "game detection" }]] : []);

  // The rest follows the corrected name on this computer, which needs a state to announce.
  if (!answer) return;
  await host.announces("games.onChange", answer);
  expect(line().textContent).toContain("Playing Go! Go!");
  expect(document.activeElement).toBe(button("Not Go! Go!? Tell us the right game"));
  // A sent name no longer holds the card open, unlike one still being typed.
  await settle(() => useMyAccount.setState({ myStatus: { status: "online", statusText: null } }));
  await host.announces("games.onChange", here({ detected: null }));
  expect(card(), "once that is told, the card goes with its game").toBeNull();
});
