/*
 * Checks the stage of a voice nebula from both sides: the lobby for someone who is not in it, and
 * the room for someone who is. The lobby cases vary the constellation's detail and whether another
 * call is going on. The room case goes through connecting, connected and left by writing to the
 * calls store, with a plain object in place of a LiveKit room.
 */
import { screen } from "@testing-library/react";
import type { Room } from "livekit-client";
import { beforeAll, beforeEach, expect, test } from "vitest";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aMember, aNebula } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { settle } from "../../../../tests/pages/host";
import { button, isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aCall, aCurrentCall, aUser } from "../../../../tests/records";
import { until } from "../../../../tests/until";
import { useCalls } from "../../../calls/basics/store";
import { VoiceStage } from "./VoiceStage";

const reeds = aNebula({ name: "Reeds", kind: "voice" });
const POND = aConstellation({ nebulas: [reeds] });
/**
 * The date lies far ahead, so that the timeout is still running while the test does.
 */
const OUT = { ...POND.me, timedOutUntil: "2100-01-01T00:00:00Z" };

/**
 * Nine members whose id and display name are the same letter, so that their faces can be found by
 * title and counted.
 */
const crowd = Array.from("ABCDEFGHI", (letter) =>
  aMember({ user: { ...aUser({ id: letter, displayName: letter }), bot: false, tool: false } }),
);
/**
 * The user of aUser() is listed as muted in each case, but only the room test looks at what
 * follows from that.
 */
const inVoice = (...userIds: string[]) => [
  { nebulaId: reeds.id, callId: "call", userIds, live: true, sharing: [], muted: [aUser().id] },
];

const open = (changes: Partial<ConstellationDetail> = {}) =>
  openIn(<VoiceStage nebula={reeds} />, { ...POND, ...changes });

// It loads when it is first wanted.
beforeAll(() => import("./VoiceRoom"));
beforeEach(() => void signIn());

const HOP_IN = "Hop in and talk. Nobody gets rung, and you can leave any time.";

test.each<[string, Partial<ConstellationDetail>, boolean, [string, number, string, boolean]]>([
  ["nobody", { voice: inVoice() }, false, ["Nobody's in Reeds yet", 0, HOP_IN, true]],
  [
    "nine people and a stranger",
    { members: crowd, voice: inVoice("gone", ..."ABCDEFGHI") },
    false,
    ["A, B, C and 6 others in Reeds", 8, HOP_IN, true],
  ],
  [
    "somebody, for who is in another call",
    { members: crowd, voice: inVoice("A") },
    true,
    ["A in Reeds", 1, "Joining leaves your other call.", true],
  ],
  [
    "nobody, for who is timed out",
    { me: OUT },
    true,
    ["Nobody's in Reeds yet", 0, "You're timed out for now, so you can't join voice.", false],
  ],
])("the lobby with %s", async (_, changes, isElsewhere, [line, faces, hint, mayJoin]) => {
  if (isElsewhere) useCalls.setState({ current: aCurrentCall() });
  await open(changes);
  expect([
    screen.getByRole("heading", { level: 2 }).textContent,
    screen.queryAllByTitle(/^[A-I]$/).length,
    isShown("LIVE"),
    isShown(hint),
    !button("Join Reeds").disabled,
  ]).toEqual([line, faces, faces > 0, true, mayJoin]);
});

const participant = (identity: string, name = "") => ({
  identity,
  name,
  isMicrophoneEnabled: false,
  isSpeaking: false,
  getTrackPublications: () => [],
});

test("in the room everybody has a name, and whom a moderator has muted can only leave", async () => {
  // Three ways to a name: "hidden" is no listed member but brings a name, B is found among the
  // members, and "nameless" has neither and becomes "Someone".
  const there = [participant("hidden", "Hazel Quill"), participant("B"), participant("nameless")];
  const room = {
    state: "connected",
    localParticipant: participant(aUser().id),
    remoteParticipants: new Map(there.map((each) => [each.identity, each])),
  };
  const nebula = { constellationId: POND.id, nebulaId: reeds.id };
  const chat = { kind: "nebula", title: reeds.name, people: [], nebula } as const;
  // The chat starts without people, which leaves it to VoiceRoom to fill them in. As there is no
  // call yet, the lobby still shows, with its button waiting.
  useCalls.setState({ current: aCurrentCall({ chat, phase: "connecting", call: null }) });
  await open({ members: crowd, voice: inVoice("B", aUser().id) });
  expect(button("Connecting…").disabled).toBe(true);

  const call = aCall({ status: "ongoing" });
  // The stage needs both a room in the store and a call to this nebula before it swaps the lobby
  // for VoiceRoom.
  await settle(() =>
    useCalls.setState({
      current: aCurrentCall({ chat, call }),
      room: room as unknown as Room,
    }),
  );
  const names = () =>
    screen.queryAllByRole("figure").map((tile) => tile.getAttribute("aria-label"));
  // The tiles follow the order of remoteParticipants, with me at the end. "Hazel Quill" is
  // shortened to "Hazel".
  await until(() => expect(names()).toEqual(["Hazel", "B", "Someone", "You"]));
  expect(button("A moderator muted you").disabled).toBe(true);
  await press("Leave");
  expect(button("Join Reeds").disabled).toBe(false);
});
