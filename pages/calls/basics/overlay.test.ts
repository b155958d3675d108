/*
 * These tests cover both directions of the overlay link. The first table builds panels straight
 * from a call state, without a screen. The other two open the main screen, since they need the
 * running link: one counts the panels that go out as the store changes, the other announces
 * commands and looks at the calls that result.
 */
import { expect, test } from "vitest";
import type { OverlayVoice, RelayedCommand } from "../../../bridge/records/Overlay";
import { host } from "../../../tests/pages/host";
import { happens, openMainScreen } from "../../../tests/pages/mainScreen";
import { aCall, aCurrentCall, aFriend, aUser } from "../../../tests/records";
import { voicePanel } from "./overlay";
import type { CallState } from "./records";
import { countTick, useCalls } from "./store";

/**
 * Both people are spelled out as the panel shows them, so a field that is added to or lost from a
 * person fails the comparison.
 */
const ME = { id: aUser().id, displayName: "Mira Okafor", avatarVersion: null, me: true };
const THEO = { id: aFriend().id, displayName: "Theo Lindqvist", avatarVersion: null, me: false };
const GUEST = { id: "guest", avatarVersion: null, me: false };
/**
 * It also stands for people who are not in the call yet: they are not marked as muted, although
 * nothing of theirs is on.
 */
const QUIET = { speaking: false, muted: false };

/**
 * It has the fields of a participant that the panel reads. An empty name is the default, for the
 * case in which the chat has to supply one.
 */
const someone = (
  identity: string,
  isMicrophoneEnabled: boolean,
  isSpeaking = false,
  name = "",
) => ({
  identity,
  name,
  isSpeaking,
  isMicrophoneEnabled,
});

/**
 * An open microphone also makes me speak here, so one flag sets both. The cast is needed because
 * the object has just the parts of a room that the panel uses.
 */
function aRoom(micOn: boolean, others: ReturnType<typeof someone>[]): CallState["room"] {
  const room = {
    localParticipant: { ...someone(ME.id, micOn, micOn), isScreenShareEnabled: false },
    remoteParticipants: new Map(others.map((each) => [each.identity, each])),
  };
  return room as unknown as CallState["room"];
}

const PANEL = { title: "Theo Lindqvist", kind: "dm", sharing: false } as const;
/** Nobody has answered yet. */
const CALLING: OverlayVoice = {
  ...PANEL,
  micOn: false,
  connected: false,
  people: [
    { ...ME, ...QUIET },
    { ...THEO, ...QUIET },
  ],
};

// Each row gives what differs from the store's initial state. In the long row "guest" has no name
// anywhere and becomes "Someone", the friend's name comes from the chat rather than the room's
// "theo", and "noor" keeps the name the room gives.
test.each<[string, Partial<CallState>, OverlayVoice | null]>([
  ["no call", {}, null],
  ["a call without a room yet", { current: aCurrentCall({ phase: "starting" }) }, CALLING],
  [
    "a call that rings, with its room",
    { current: aCurrentCall({ phase: "ringing" }), room: aRoom(false, []) },
    CALLING,
  ],
  [
    "a call with people whom the chat knows or not",
    {
      current: aCurrentCall(),
      room: aRoom(true, [
        someone("guest", false),
        someone(THEO.id, true, true, "theo"),
        someone("noor", true, false, "Noor"),
      ]),
    },
    {
      ...PANEL,
      micOn: true,
      connected: true,
      people: [
        { ...ME, speaking: true, muted: false },
        { ...GUEST, displayName: "Someone", speaking: false, muted: true },
        { ...THEO, speaking: true, muted: false },
        { ...GUEST, ...QUIET, id: "noor", displayName: "Noor" },
      ],
    },
  ],
  [
    "a call whose line is down, muted",
    { current: aCurrentCall({ phase: "reconnecting" }), room: aRoom(false, []) },
    {
      ...PANEL,
      micOn: false,
      connected: true,
      people: [{ ...ME, speaking: false, muted: true }],
    },
  ],
])("the voice panel of %s", (_what, calls, expected) => {
  // The initial state is taken, not the present one, so nothing left in the store by another test
  // gets in.
  const panel = voicePanel({ ...useCalls.getInitialState(), ...calls }, aUser());
  expect(panel).toEqual(expected);
});

test("the panel goes out when it has changed, and is cleared by a page that starts", async () => {
  await openMainScreen();
  // Panels are reduced to "call" or "none", because the test is about how many go out and in which
  // order.
  const sent = () => host.calls("overlay.sendVoice").map(([panel]) => (panel ? "call" : "none"));
  expect(sent()).toEqual(["none"]);
  useCalls.setState({ current: aCurrentCall() });
  countTick();
  // Two changes of the store have made one panel: the tick counts up, but nothing that the panel
  // shows is different.
  expect(sent()).toEqual(["none", "call"]);
  useCalls.setState({ current: null });
  expect(sent()).toEqual(["none", "call", "none"]);
});

// A row names just what the command changes. The rest comes from the expectation at the end, in
// which the camera is on, nothing was left or declined, and nothing rings.
test.each<[RelayedCommand, object]>([
  [{ cmd: "answer" }, { camera: false, left: [["first"]] }],
  [{ cmd: "decline" }, { declined: [[aCall().id]] }],
  [{ cmd: "leave" }, { camera: undefined, left: [["first"]], rings: true }],
  [{ cmd: "mute" }, { rings: true }],
])("the game's window says %o in a call while another rings", async (command, changes) => {
  await openMainScreen();
  useCalls.setState({
    current: aCurrentCall({ video: true, call: aCall({ id: "first" }) }),
  });
  // The second call has another id than "first", so it rings beside the current one.
  await happens({ type: "call:updated", call: aCall({ video: true }), caller: aFriend() });
  host.holds("calls.answer");
  await host.announces("overlay.onCommand", command);
  const calls = useCalls.getState();
  // The row is spread last and so wins over the defaults. Answering turns the camera off although
  // the ringing call has video, and leaves "first" on the way.
  expect({
    camera: calls.current?.video,
    left: host.calls("calls.leave"),
    declined: host.calls("calls.decline"),
    rings: calls.incoming !== null,
  }).toEqual({ camera: true, left: [], declined: [], rings: false, ...changes });
});
