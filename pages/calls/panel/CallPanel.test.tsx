/*
 * Draws the panel over a faked room and checks it through what a person sees: button names, tile
 * figures, menu lines and the `data-` attributes of the call's region. `showCall` fills the calls
 * store before it renders, so the first drawing already has its call and room, and hands back the
 * region. A test then changes the store or fires an event inside `settle`, and `wait` steps
 * through the fake clock that `beforeEach` sets. `drawn` is shared by the tests that use
 * `showCall`, so a test that counts drawings clears it first.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import type { Room } from "livekit-client";
import { Profiler } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { between, member, ONGOING, openCalls } from "../../../tests/pages/calls";
import { settle } from "../../../tests/pages/host";
import { button, field, press, wait } from "../../../tests/pages/person";
import { aCall, aConversation, aCurrentCall, aFriend, aUser } from "../../../tests/records";
import { WriteOn } from "../../chat/basics/writeOn";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { useFriends } from "../../people/basics/friends";
import type { CurrentCall } from "../basics/records";
import { chatOf } from "../basics/rules";
import { changeCurrent, countTick, useCalls } from "../basics/store";
import { CallPanel } from "./CallPanel";

const suki = aFriend({ id: "5c0a4f5e-7d0b-4a4e-9f53-0c9f0a6f2b11", displayName: "Suki Moss" });
const direct = aConversation();
const group = aConversation({ kind: "group", name: "Lantern club", members: [aFriend(), suki] });

const participant = (microphone = true, published: object[] = []) => ({
  isMicrophoneEnabled: microphone,
  isCameraEnabled: false,
  isSpeaking: false,
  getTrackPublications: () => published,
});

/** As much of a room as the panel reads. */
function roomWith(state: string, mine = participant(), theirs = participant()) {
  // Only Theo is in the room's map. Suki has no participant there, even in tests whose call lists
  // her as a member.
  const remoteParticipants = new Map([[aFriend().id, theirs]]);
  const room = { state, canPlaybackAudio: true, localParticipant: mine, remoteParticipants };
  return room as unknown as Room;
}

const drawn = vi.fn();

/**
 * `changes` is spread after `ONGOING`, so a test can replace the call itself, even with null. A
 * null `room` is a call that has no connection yet.
 */
function showCall(changes: Partial<CurrentCall>, room: Room | null = roomWith("connected")) {
  useCalls.setState({ current: aCurrentCall({ call: ONGOING, ...changes }), room });
  render(
    <Profiler id="call" onRender={drawn}>
      <CallPanel me={aUser()} />
    </Profiler>,
  );
  return screen.getByRole("region", { name: "Call" });
}

beforeEach(() => {
  // The clock has to stand still at a known time: the test of the lonely call counts from 15:00:00
  // to its end at 15:02:00.
  vi.useFakeTimers({ now: new Date("2025-03-03T15:00:00.000Z") });
  // One test switches this to "frame", so it is set back before each test.
  setCallPrefs({ duoLayout: "side" });
  const end = openCalls({ chats: [direct, group] });
  useFriends.setState({ friendsById: new Map([aFriend(), suki].map((one) => [one.id, one])) });
  // Vitest runs a function that `beforeEach` returns once the test is over, so the cleanup is
  // handed on here.
  return end;
});

/** What the row of controls offers, with what rests in brackets. */
const controls = () =>
  [...(button("Call audio: microphone, speakers and volume").parentElement?.children ?? [])].map(
    (control) => {
      // Cuts the label at its first colon: "Call audio: microphone, speakers and volume" reads as
      // "Call audio".
      const name = control.getAttribute("aria-label")?.replace(/:.*/, "") ?? "";
      return control.matches(":disabled") ? `(${name})` : name;
    },
  );

const ringing = aCall({ callerId: aUser().id, ...between("joined", "ringing") });
/**
 * Three members make the call more than a duo, which is what brings the grid and pinning into
 * play.
 */
const EVERYBODY = [aUser(), aFriend(), suki].map(({ id }) => member(id, "joined"));
const inGroup = { conversationId: group.id, chat: chatOf(group) };

// Each row gives a name, the changes to the call, its room and the controls from left to right.
// Without a connected room the camera, microphone and sharing rest, while the audio button and the
// one that ends the call can still be pressed.
test.each([
  [
    "a call that the server does not know yet",
    { phase: "starting", call: null },
    null,
    ["(Turn camera on)", "(Unmute microphone)", "Call audio", "(Share your screen)", "Cancel call"],
  ],
  [
    "a call that rings",
    { phase: "ringing", call: ringing },
    roomWith("connected"),
    ["Turn camera on", "Mute microphone", "Call audio", "Share your screen", "Cancel call"],
  ],
  [
    "a talk",
    {},
    roomWith("connected", participant(false)),
    [
      "Turn camera on",
      "Unmute microphone",
      "Call audio",
      "Share your screen",
      "Add people to call",
      "Hang up",
    ],
  ],
  [
    "a group's call on the way in",
    { ...inGroup, phase: "connecting" },
    roomWith("connecting"),
    [
      "(Turn camera on)",
      "(Mute microphone)",
      "Call audio",
      "(Campfire)",
      "(Share your screen)",
      "(Add people to call)",
      "Leave call",
    ],
  ],
] as const)("the controls of %s", (_, changes, room, expected) => {
  showCall(changes, room);
  expect(controls()).toEqual(expected);
});

test.each([
  ["call", "Ringing…", { phase: "ringing", call: ringing }],
  [
    "answer",
    "Connecting…",
    {
      phase: "connecting",
      call: aCall({ callerId: aFriend().id, ...between("ringing", "joined") }),
    },
  ],
] as const)("the tile of somebody whom I %s says: %s", (_, status, changes) => {
  showCall(changes, null);
  expect(screen.getByRole("figure", { name: "Theo Lindqvist" }).textContent).toContain(status);
});

test("a microphone that is only starting does not read as muted", async () => {
  showCall({}, roomWith("connected", participant(false)));
  expect(screen.queryByTitle("Muted")).not.toBeNull();
  // The room still reports the microphone as off here. The switch under way alone turns the label
  // to "Mute microphone" and takes the "Muted" mark away.
  await settle(() => useCalls.setState({ switching: { microphone: true } }));
  expect([button("Mute microphone").disabled, screen.queryByTitle("Muted")]).toEqual([false, null]);
});

test("the controls over a picture go while the mouse rests", async () => {
  const faded = () => panel.dataset.faded === "true";
  // Waits for one span after another and notes after each whether the controls are gone. The spans
  // add up: 4900 and then 200 look at 4.9 and at 5.1 seconds.
  const fadedAfter = async (...spans: number[]) => {
    const seen: boolean[] = [];
    for (const ms of spans) {
      await wait(ms);
      seen.push(faded());
    }
    return seen;
  };
  const panel = showCall({});
  // Side by side, the controls lie over no picture, so even ten seconds do not fade them.
  expect(await fadedAfter(10_000)).toEqual([false]);

  // Once the picture fills the panel, there is more time at first.
  await settle(() => setCallPrefs({ duoLayout: "frame" }));
  // Still there at 4.9 seconds and gone at 5.1, so the first fade comes at about five seconds.
  expect(await fadedAfter(4900, 200)).toEqual([false, true]);
  await settle(() => fireEvent.mouseMove(panel));
  // After a move of the mouse the time is shorter: there at 2.9 seconds, gone at 3.1.
  expect(await fadedAfter(0, 2900, 200)).toEqual([false, false, true]);

  // Somebody speaks, which is no news, and then I mute myself.
  await settle(countTick);
  // A tick changes the store but not the phase, camera or microphone that the frame watches for
  // news, so the controls stay away. Muting does change them and brings the controls back.
  expect(await fadedAfter(10)).toEqual([true]);
  await settle(() => useCalls.setState({ room: roomWith("connected", participant(false)) }));
  expect(await fadedAfter(10, 2900, 200)).toEqual([false, false, true]);

  // An open menu holds them.
  const tile = screen.getByRole("figure", { name: aFriend().displayName });
  await settle(() => fireEvent.contextMenu(tile, { clientX: 50, clientY: 50 }));
  expect(await fadedAfter(20_000)).toEqual([false]);
  await settle(() => fireEvent.keyDown(tile, { key: "Escape" }));
  // The time starts afresh when the menu closes. The twenty seconds that it was open do not count.
  expect(await fadedAfter(2900, 200)).toEqual([false, true]);

  await settle(() => setCallPrefs({ callControls: "always" }));
  expect(faded()).toBe(false);
  // `beforeEach` resets only `duoLayout`, so this preference has to be put back by hand for the
  // tests that follow.
  setCallPrefs({ callControls: "hover" });
});

/** What the menu of a tile reads, line by line. */
async function menuOf(name: string) {
  const tile = screen.getByRole("figure", { name });
  await settle(() => fireEvent.contextMenu(tile, { clientX: 50, clientY: 50 }));
  return [...screen.getByRole("menu").children].map(({ textContent }) => textContent);
}

const heardBy = (player: object) => ({ audioTrack: { attachedElements: [player] } });

// The second column is what Theo has published: no microphone, a muted one, one without a track
// yet, and one whose audio element plays or is paused.
test.each([
  ["Their microphone isn't on", []],
  ["They're muted", [{ isMuted: true }]],
  ["Their voice isn't arriving yet", [{}]],
  ["Their voice is playing here", [heardBy({ paused: false })]],
  ["Their voice is paused by this browser · Tap to hear", [heardBy({ paused: true })]],
])("a tile's menu says: %s", async (text, voices) => {
  const published = voices.map((voice) => ({ source: "microphone", ...voice }));
  showCall({}, roomWith("connected", participant(), participant(true, published)));
  expect(await menuOf("Theo Lindqvist")).toEqual([text, "Full frame", "Full screen"]);
});

test("an open menu follows how somebody's voice fares", async () => {
  showCall({});
  await menuOf("Theo Lindqvist");
  const muted = { source: "microphone", isMuted: true };
  // A new room object takes the old one's place in the store while the menu stays open, so the
  // line has to be worked out again without asking for the menu anew.
  const room = roomWith("connected", participant(), participant(true, [muted]));
  await settle(() => useCalls.setState({ room }));
  expect(screen.getByText("They're muted")).toBeTruthy();
});

test("a pinned person is large until they are unpinned, there or above the call", async () => {
  const panel = showCall({ ...inGroup, call: { ...ONGOING, members: EVERYBODY } });
  const choose = (name: string) =>
    settle(() => fireEvent.click(screen.getByRole("menuitem", { name })));
  // With three in the call a tile offers "Pin" where a duo's tile offers "Full frame".
  expect(await menuOf("You")).toEqual(["Pin", "Full screen"]);
  await choose("Pin");
  expect(panel.dataset.layout).toBe("pinned");
  expect(await menuOf("You")).toEqual(["Unpin", "Full screen"]);
  await choose("Unpin");
  expect(panel.dataset.layout).toBe("grid");

  // The same round again through buttons: the one on the tile pins, and the one in the title row
  // goes back to the grid.
  await press("Pin Suki");
  await press("Suki pinned · Back to grid");
  expect(panel.dataset.layout).toBe("grid");
});

test("what happens in the room draws nothing anew that it does not change", async () => {
  showCall(inGroup);
  // The first drawing has already called the profiler, so the count starts after it. Any later
  // drawing inside the panel would show up here.
  drawn.mockClear();
  await settle(countTick);
  expect(drawn).not.toHaveBeenCalled();
});

test("a double click puts one person on the whole screen, and the next one all back", async () => {
  // Takes the place of the browser's full screen: `show` sets the element that the faked
  // `fullscreenElement` getter returns and then tells the document of the change, as a browser
  // would.
  let full: Element | null = null;
  const show = async (element: Element | null) => {
    full = element;
    document.dispatchEvent(new Event("fullscreenchange"));
  };
  // Has to be configurable, or the override could not be deleted at the end of the test.
  Object.defineProperty(document, "fullscreenElement", { configurable: true, get: () => full });
  document.exitFullscreen = () => show(null);
  const panel = showCall({ ...inGroup, call: { ...ONGOING, members: EVERYBODY } });
  const look = () => [
    panel.dataset.layout,
    panel.dataset.view,
    screen.queryAllByRole("figure").length,
  ];
  const doubleClick = () =>
    settle(() => fireEvent.doubleClick(screen.getByRole("figure", { name: "Theo" })));

  // A refused request must leave the large panel with its three tiles, and no person filling it.
  panel.requestFullscreen = () => Promise.reject(new Error("Not now"));
  await doubleClick();
  expect(look()).toEqual(["grid", "large", 3]);
  panel.requestFullscreen = () => show(panel);
  await doubleClick();
  expect(look()).toEqual(["frame", "full", 2]);
  await doubleClick();
  expect(look()).toEqual(["grid", "large", 3]);

  // Whoever fills the screen leaves, and the other two are asked again how they like it.
  await doubleClick();
  const members = EVERYBODY.filter(({ userId }) => userId !== aFriend().id);
  const room = { ...roomWith("connected"), remoteParticipants: new Map() } as Room;
  // The member and the participant go in one step, so the panel is not drawn with Theo gone from
  // one and present in the other.
  await settle(() => {
    changeCurrent({ call: { ...ONGOING, members } });
    useCalls.setState({ room });
  });
  // Two are left, so the layout falls to the duo's "side" while the panel keeps the full screen.
  expect(look()).toEqual(["side", "full", 2]);
  expect(screen.getByRole("radio", { name: "Side by side" })).toBeTruthy();
  Reflect.deleteProperty(document, "fullscreenElement");
});

test("who is alone in a group's call can make it stay", async () => {
  const soloEndsAt = "2025-03-03T15:02:00.000Z";
  showCall({ ...inGroup, call: { ...ONGOING, soloEndsAt } });
  const notice = () => screen.queryByText(/only one here/)?.textContent;
  // At 59 seconds 61 are left and nothing is said. Eleven seconds later 50 are left, which the
  // notice reads as 0:50.
  await wait(59_000);
  expect(notice()).toBeUndefined();
  await wait(11_000);
  expect(notice()).toBe("You're the only one here. The call ends in 0:50.");
  expect(button("Stay").disabled).toBe(false);
});

test("whose control rests once the call begins, or goes with it, writes on", () => {
  const writeOn = vi.fn();
  useCalls.setState({ current: aCurrentCall({ call: ONGOING }), room: roomWith("connected") });
  const panel = (
    <WriteOn value={writeOn}>
      <CallPanel me={aUser()} />
    </WriteOn>
  );
  const { unmount } = render(panel);
  // Nothing has the focus when the panel appears, so the body counts as active and writing goes on
  // at once.
  expect(writeOn).toHaveBeenCalled();
  writeOn.mockClear();
  button("Hang up").focus();
  unmount();
  // "Hang up" had the focus and goes with the panel, which calls `writeOn` once more since the
  // count was cleared.
  expect(writeOn).toHaveBeenCalledOnce();

  render(<textarea aria-label="Message" />);
  field("Message").focus();
  render(panel).unmount();
  // Still the one call from before: the message field holds the focus throughout, so neither the
  // coming nor the going of the panel touches it.
  expect(writeOn).toHaveBeenCalledOnce();
});
