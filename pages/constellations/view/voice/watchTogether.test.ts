/*
 * Checks what becomes of a link given to watchTogether: it plays in the current call, leads to a
 * request to join one, or is kept until the wanted voice nebula is reached. Calls are put straight
 * into the calls store, and the watch.start calls recorded by the host show where something was
 * played.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { signIn } from "../../../../tests/pages/signIn";
import { aCall, aCurrentCall } from "../../../../tests/records";
import type { CallChat } from "../../../calls/basics/records";
import { useCalls } from "../../../calls/basics/store";
import { useToast } from "../../../foundation/toast";
import { watchTogether } from "./watchTogether";

const LINK = "https://www.twitch.tv/fernandfog";
const reeds = aNebula({ name: "Reeds", kind: "voice" });
const POND = aConstellation({ nebulas: [reeds] });
const REEDS = { constellationId: POND.id, nebulaId: reeds.id };

/** I have got through, be it to the voice of a nebula. */
function talk(nebula?: CallChat["nebula"]) {
  const chat = { kind: nebula ? "nebula" : "dm", title: "", people: [], nebula } as const;
  const call = aCall({ id: nebula?.nebulaId ?? "direct", status: "ongoing" });
  return settle(() => useCalls.setState({ current: aCurrentCall({ chat, call }) }));
}

const onEnter = vi.fn();
const watch = (place: typeof REEDS | null) => settle(() => watchTogether(LINK, place, onEnter));
const watchedIn = () => host.calls("watch.start").map(([callId]) => callId);

beforeEach(async () => {
  onEnter.mockClear();
  // The age of a kept link is the difference of two performance.now readings, so the clock must
  // move with advanceTimersByTime.
  vi.useFakeTimers();
  const { end } = signIn();
  await tellConstellation(POND);
  host.holds("constellations.request");
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return end;
});

test("a link plays in the call that I am in, or I am told to join one", async () => {
  await watch(null);
  expect([useToast.getState().toast, watchedIn()]).toEqual([
    "Join a voice nebula first, then press Watch together.",
    [],
  ]);
  await talk();
  await watch(null);
  await talk(REEDS);
  await watch(REEDS);
  expect([watchedIn(), onEnter.mock.calls]).toEqual([["direct", reeds.id], []]);
});

// One millisecond decides: an age of 59,999 is still below the limit of 60,000, and 60,000 no
// longer is.
test.each([
  ["plays once I am there", 59_999, [reeds.id]],
  ["is forgotten when that takes a minute", 60_000, []],
])("a link for a voice nebula %s", async (_, ms, expected) => {
  await talk();
  await watch(REEDS);
  expect([useCalls.getState().current?.chat.nebula, onEnter.mock.calls]).toEqual([
    REEDS,
    [[REEDS]],
  ]);
  // Getting through to another nebula must neither play the link nor use it up.
  await talk({ ...REEDS, nebulaId: "another" });
  vi.advanceTimersByTime(ms);
  await talk(REEDS);
  // Arriving a second time must not play it again, since the first arrival has taken the link out
  // of the memory.
  await talk(REEDS);
  expect(watchedIn()).toEqual(expected);
});

test("the next person watches nothing that I have asked for", async () => {
  await watch(REEDS);
  // Signing in anew starts another session. The kept link belongs to the one before, so reaching
  // the same nebula plays nothing.
  signIn();
  await talk(REEDS);
  expect(watchedIn()).toEqual([]);
});
