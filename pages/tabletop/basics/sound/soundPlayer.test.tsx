/*
 * Sends sound cues through the table's store to the mounted hook, and checks what the speakers
 * were given and when each sound was stopped. The volume is shared by all tests here, so it is set
 * back before each.
 */
import { act } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { signIn } from "../../../../tests/pages/signIn";
import { plugInSpeakers } from "../../../../tests/pages/speakers";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { idOf } from "../../../../tests/tabletopRecords";
import { type LiveCues, NO_FX } from "../cues";
import { setSoundVolume, useSoundPlayer } from "./soundPlayer";

function Ears() {
  useSoundPlayer();
  return null;
}

// At 0.7 the gain is just the volume that was sent.
beforeEach(() => setSoundVolume(0.7));

async function listen() {
  const speakers = plugInSpeakers();
  signIn();
  const { cf, unmount } = await openAtTable(<Ears />);
  vi.useFakeTimers();
  let key = 0;
  // The hook compares sounds by identity, so a fresh object makes even an equal gong a new sound.
  const play = (sound: Omit<NonNullable<LiveCues["sound"]>, "key">) =>
    act(() => cf.setState({ live: { ...NO_FX, sound: { ...sound, key: ++key } } }));
  const practise = (practice: boolean) => act(() => cf.setState({ practice }));
  return { ...speakers, play, practise, unmount };
}

test("a sound is as loud as it was sent, and as I want it", async () => {
  const { play, heard, elements } = await listen();
  play({ builtin: "gong", volume: 0.7 });
  setSoundVolume(1);
  play({ builtin: "gong", volume: 0.7 });
  // 0.9 × 1 / 0.7 is about 1.29, and is held at 1.
  play({ fileId: idOf(1), volume: 0.9 });
  setSoundVolume(0);
  play({ builtin: "gong", volume: 1 });
  // Inherited by every plain object, but no id in the list, so it must stay silent.
  play({ builtin: "constructor", volume: 1 });
  expect(heard).toEqual([
    "campfire-gong at 0.7",
    "campfire-gong at 1",
    "undefined at 1",
    "campfire-gong at 0",
  ]);
  expect(elements[2]?.src).toContain(idOf(1));
});

test("none is heard at practice, nor afterwards", async () => {
  const { play, practise, heard, stopped } = await listen();
  play({ builtin: "thunder", volume: 1 });
  practise(true);
  play({ builtin: "bell", volume: 1 });
  // The bell is still in the store, but the new subscription answers only to a change.
  practise(false);
  expect([heard.length, stopped]).toEqual([1, ["campfire-thunder"]]);
});

test("sounds overlap, each ends in its time, and all with the table", async () => {
  const { play, stopped, unmount } = await listen();
  play({ builtin: "thunder", volume: 1 });
  vi.advanceTimersByTime(10_000);
  play({ builtin: "bell", volume: 1 });
  // Thunder is now at 15,999 of its 16,000 ms.
  vi.advanceTimersByTime(5999);
  expect(stopped).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(stopped).toEqual(["campfire-thunder"]);
  // The bell had ten seconds left. Thunder isn't stopped twice, since its end took away its
  // listener.
  unmount();
  expect(stopped).toEqual(["campfire-thunder", "campfire-bell"]);
});
