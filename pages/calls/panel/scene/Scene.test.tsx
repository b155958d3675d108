/*
 * Runs the whole call panel in a simulated page and checks what people see as the call changes.
 * The helpers set the stores directly: gather decides who is there and who shares a screen, watch
 * turns the shared video on or off. Tests then press buttons by name and compare the panel's
 * layout and view, the order of the tiles, or the focus. Full screen is simulated, with the
 * element kept in a variable that the tests' own request and exit functions change.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import type { Room } from "livekit-client";
import { beforeEach, expect, test } from "vitest";
import type { WatchState } from "../../../../bridge/records/Watch";
import { member, ONGOING, openCalls, showing } from "../../../../tests/pages/calls";
import { settle } from "../../../../tests/pages/host";
import { press } from "../../../../tests/pages/person";
import { aConversation, aCurrentCall, aFriend, aUser, aWatch } from "../../../../tests/records";
import { setCallPrefs } from "../../../foundation/devices/callPrefs";
import { chatOf } from "../../basics/rules";
import { changeCurrent, useCalls } from "../../basics/store";
import { useWatching } from "../../watch/watching";
import { CallPanel } from "../CallPanel";

const theo = aFriend();
const suki = aFriend({ id: "5c0a4f5e-7d0b-4a4e-9f53-0c9f0a6f2b11", displayName: "Suki Moss" });
const group = aConversation({ kind: "group", name: "Lantern club", members: [theo, suki] });

/**
 * Holds just the fields of a LiveKit participant that these tests need, with a published screen
 * track when sharing.
 */
const participant = (sharing: boolean) => ({
  isMicrophoneEnabled: true,
  isCameraEnabled: false,
  isScreenShareEnabled: sharing,
  isSpeaking: false,
  ...showing(...(sharing ? (["screen_share"] as const) : [])),
});

/** Who is in the call beside me, and which of us share their screen. */
const gather = (there: readonly { id: string }[], ...sharers: string[]) =>
  settle(() => {
    const room = {
      state: "connected",
      canPlaybackAudio: true,
      localParticipant: participant(sharers.includes(aUser().id)),
      remoteParticipants: new Map(
        there.map(({ id }) => [id, participant(sharers.includes(id))] as const),
      ),
    };
    // The call record must name the same people as the room, me included, since the panel draws on
    // both. Changing them within one settle spares the tests a half-changed call.
    const members = [aUser(), ...there].map(({ id }) => member(id, "joined"));
    changeCurrent({ call: { ...ONGOING, members } });
    useCalls.setState({ room: room as unknown as Room });
  });

const panel = () => screen.getByRole("region", { name: "Call" });
const look = () => [panel().dataset.layout, panel().dataset.view];

const VIDEO = aWatch({ callId: ONGOING.id, site: "twitch", videoId: "c:nightgarden" });
/**
 * Calling it with nothing starts VIDEO through the default value, while an explicit null means
 * that no video is on. The player's address stays set in both cases, so that the watch button
 * doesn't vanish.
 */
const watch = (watch: WatchState | null = VIDEO) =>
  settle(() => useWatching.setState({ callId: ONGOING.id, watch, playerUrl: "about:blank" }));

let full: Element | null = null;
/**
 * The variable changes before the event goes out, because listeners read
 * document.fullscreenElement when they hear it.
 */
const show = async (element: Element | null) => {
  full = element;
  document.dispatchEvent(new Event("fullscreenchange"));
};

beforeEach(async () => {
  // Must be configurable, or the clean-up couldn't delete it again.
  Object.defineProperty(document, "fullscreenElement", { configurable: true, get: () => full });
  document.exitFullscreen = () => show(null);
  // Preferences can outlast a test, so each one starts side by side.
  setCallPrefs({ duoLayout: "side" });
  const end = openCalls({ chats: [group] });
  const current = aCurrentCall({ call: ONGOING, conversationId: group.id, chat: chatOf(group) });
  useCalls.setState({ current });
  render(<CallPanel me={aUser()} />);
  // Set after rendering, since the panel's element has to exist first.
  panel().requestFullscreen = () => show(panel());
  await gather([theo, suki]);
  // Vitest runs a function returned from beforeEach after the test, which puts the page and the
  // stores back.
  return () => {
    full = null;
    Reflect.deleteProperty(document, "fullscreenElement");
    end();
  };
});

// A webview that is taken out of the page and put back loads anew, which would interrupt the video
// for the viewer. So the test walks through layouts, views and people coming and going, and
// watches that the player is never removed, not even for a moment.
test("whatever the call looks like, the video keeps its place in the page", async () => {
  await watch();
  const player = document.querySelector("webview");
  if (!player) throw new Error("There is no player.");
  const seen = [look()];
  const moved: Node[] = [];
  // Collects each removed node. Looking at the player at the end wouldn't do: one that had been
  // moved would be connected again by then.
  const follow = new MutationObserver((changes) => {
    for (const { removedNodes } of changes) moved.push(...removedNodes);
  });
  follow.observe(document.body, { childList: true, subtree: true });

  const steps = [
    () => press("Make the call smaller"),
    () => gather([theo]),
    () => gather([theo, suki], suki.id),
    () => press("Show Suki's screen big"),
    () => press("Full screen"),
    () => press("Show everyone beside the screen"),
    () => press("Full screen Theo"),
    () => press("Watching together: change the video"),
    () => press("Exit full screen (Esc)"),
    () => gather([]),
    () => gather([theo, suki]),
  ];
  for (const step of steps) {
    await step();
    seen.push(look());
  }
  // The first entry is the look before any step, followed by one for each step. When "Watching
  // together" is pressed the frame hides the video, so the button brings it back, from "frame" to
  // "watch", and opens no dialog.
  expect(seen).toEqual([
    ["watch", "large"],
    ["watch", "normal"],
    ["watch", "normal"],
    ["watch", "normal"],
    ["frame", "normal"],
    ["frame", "full"],
    ["watch", "full"],
    ["frame", "full"],
    ["watch", "full"],
    ["watch", "normal"],
    ["watch", "normal"],
    ["watch", "normal"],
  ]);
  // Gives the observer time to deliver its last changes before they are read.
  await settle();
  // Proves that the observer saw removals at all; with an empty list the next check would pass
  // without testing anything.
  expect(moved.length).toBeGreaterThan(0);
  // contains is also true for the node itself, so this covers the player and whatever surrounds
  // it.
  expect(moved.filter((node) => node.contains(player))).toEqual([]);
  expect(player.isConnected).toBe(true);
});

const pictures = () => screen.getAllByRole("figure").map((each) => each.getAttribute("aria-label"));
const sharedScreen = (name: string) => screen.getByRole("figure", { name });

test("the call shows one screen, whose person comes first beside it; mine if nobody else has one", async () => {
  await gather([theo, suki], aUser().id);
  expect([look()[0], ...pictures()]).toEqual(["screen", "Your screen", "You", "Theo", "Suki"]);
  // With two screens the other person's is shown instead of mine, and Suki moves ahead of me
  // beside it.
  await gather([theo, suki], aUser().id, suki.id);
  expect(pictures()).toEqual(["Suki's screen", "Suki", "You", "Theo"]);

  await press("Pin Theo");
  expect(pictures()).toEqual(["Theo", "You", "Suki"]);
  // With no video on, leaving the pin is enough to get "screen". Over a video the same button
  // leads to "frame", because arrange puts a video before a screen that nobody made large.
  await press("Show Suki's screen big");
  expect(look()[0]).toBe("screen");
});

test("a screen that ends takes its menu and its large place with it, and not the full screen", async () => {
  const menu = () => screen.queryByRole("menu", { name: "Shared screen" });
  await gather([theo, suki], theo.id);
  await settle(() => fireEvent.contextMenu(sharedScreen("Theo's screen"), { clientX: 9 }));
  expect(menu()?.textContent).toBe("Fill the callFull screen");
  // Theo leaves along with his screen, so two remain and the layout is "side" instead of "grid".
  await gather([suki]);
  expect([menu(), look()[0]]).toEqual([null, "side"]);
  await gather([theo, suki], theo.id);
  // A new screen must not bring back the menu that was open for the earlier one.
  expect(menu()).toBeNull();

  await press("Make the screen fill the call");
  expect([look()[0], ...pictures()]).toEqual(["frame", "Theo's screen", "You"]);
  await gather([theo, suki]);
  expect(look()[0]).toBe("grid");
  await gather([theo, suki], theo.id);
  await press("Theo's screen pinned · Show everyone");
  expect(look()[0]).toBe("screen");

  await settle(() => fireEvent.doubleClick(sharedScreen("Theo's screen")));
  expect(look()).toEqual(["frame", "full"]);
  // The target is gone, so arrange falls through to "grid", but the panel itself stays full screen
  // until somebody leaves it.
  await gather([theo, suki]);
  expect(look()).toEqual(["grid", "full"]);
});

test("only who may change the video is offered that", async () => {
  // Lists the name of each matching button in the panel with whether it can be pressed, leaving
  // out those within the shared video itself.
  const offered = () =>
    screen
      .getAllByRole<HTMLButtonElement>("button", { name: /video|watch/i })
      .filter((each) => panel().contains(each) && !each.closest("[aria-label='Shared video']"))
      .map((each) => `${each.getAttribute("aria-label") ?? each.textContent} ${!each.disabled}`);
  await watch(null);
  expect(offered()).toEqual(["Watch a video together true"]);
  await watch({ ...VIDEO, control: "starter" });
  expect(offered()).toEqual(["Watching together false"]);
  await watch();
  expect(offered()).toEqual([
    "Change video true",
    "Stop watching true",
    "Watching together: change the video true",
  ]);
});

test("who closes a dialog whose button has gone goes on in the call", async () => {
  await watch();
  await press("Change video");
  expect(screen.getByRole("dialog", { name: "Change the video" })).toBeTruthy();
  // Ending the video removes the "Change video" button that opened the dialog. Focus can't return
  // there on closing, so it has to land on the panel, or keyboard users would lose their place.
  await watch(null);
  await settle(() => fireEvent.keyDown(document.activeElement ?? document, { key: "Escape" }));
  expect(screen.queryByRole("dialog")).toBeNull();
  expect(document.activeElement).toBe(panel());
});
