/*
 * Tests the whole stage as a viewer meets it: time line, refusals, news, keys in full screen,
 * volume and reactions. The helper watch fills the stores and draws the stage, change then
 * replaces the video's state, and asked lists the commands that reached the host. The clock is
 * fake, so what fades or moves with time is checked by stepping it with wait.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { WatchState } from "../../../../bridge/records/Watch";
import { ONGOING, openCalls } from "../../../../tests/pages/calls";
import { host, settle } from "../../../../tests/pages/host";
import { press, said, wait } from "../../../../tests/pages/person";
import { aConversation, aCurrentCall, aFriend, aUser, aWatch } from "../../../../tests/records";
import { useCalls } from "../../basics/store";
import { useWatching } from "../watching";
import { WatchStage } from "./WatchStage";

/**
 * A video put on by the friend, who alone may control it.
 */
const his = { startedBy: aFriend().id, control: "starter" } as const;

/**
 * Sets the state's time to the present fake one, unless the caller gives another. The rest is
 * built afresh from aWatch, so earlier changes don't carry over.
 */
const change = (watch: Partial<WatchState>) =>
  settle(() => useWatching.setState({ watch: aWatch({ at: Date.now(), ...watch }) }));

async function watch(changes: Partial<WatchState> = {}) {
  const { callId } = aWatch();
  useCalls.setState({ current: aCurrentCall({ call: ONGOING }) });
  useWatching.setState({ callId, playerUrl: "http://localhost/player" });
  await change(changes);
  return render(<WatchStage parked={false} />);
}

/** What was asked of the video, without the call. */
const asked = () => host.calls("watch.control").map(([, ...rest]) => rest);

const line = () => screen.getByLabelText("Where in the video, for everyone");
const dragTo = (seconds: number) =>
  settle(() => {
    fireEvent.pointerDown(line());
    fireEvent.change(line(), { target: { value: seconds } });
  });

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2025-03-03T15:00:00.000Z") });
  localStorage.clear();
  return openCalls({ chats: [aConversation()] });
});

// Each row gives what happens in mid-drag, the commands expected after the release, and the
// refusal shown, if any. A new video remounts the time line and so loses the drag, while a mere
// pause leaves it be.
test.each<[string, () => unknown, unknown[], string?]>([
  ["is let go", () => {}, [["seek", 42]]],
  ["is let go in the next video", () => change({ videoId: "fireflies02", seq: 2 }), []],
  [
    "is let go when only the starter may seek",
    () => change({ ...his, seq: 2 }),
    [],
    "Only Theo can pause and skip this video.",
  ],
  ["is let go after somebody has paused", () => change({ playing: false, seq: 2 }), [["seek", 42]]],
  ["is broken off", () => settle(() => fireEvent.pointerCancel(line())), []],
  ["loses the focus", () => settle(() => fireEvent.blur(line())), []],
])("a drag on the time line that %s", async (_, meanwhile, expected, refusal = "") => {
  await watch();
  await dragTo(42);
  await wait(2000);
  // Two seconds have gone by, yet the text stays where the thumb is held.
  expect(line().getAttribute("aria-valuetext")).toBe("0:42 of 1:00");
  await meanwhile();
  await settle(() => fireEvent.pointerUp(line()));
  expect([asked(), said("status")]).toEqual([expected, refusal]);
});

test("where the time line is let go, it stays until the server has answered", async () => {
  await watch();
  const times: unknown[] = [];
  const noteTime = () => times.push(line().getAttribute("aria-valuetext"));
  const seek = async (seconds: number) => {
    const answer = host.holds("watch.control");
    await dragTo(seconds);
    await settle(() => fireEvent.pointerUp(line()));
    noteTime();
    return async () => {
      await answer({ ok: false, error: "unreachable", message: "" });
      noteTime();
    };
  };
  // The first answer comes while 50 is the newest wish, so 0:50 must stay. Only the second answer
  // lets go of it, and as neither seek worked, the line falls back to 0:00.
  const answerFirst = await seek(42);
  const answerSecond = await seek(50);
  await answerFirst();
  await answerSecond();
  expect(times).toEqual(["0:42", "0:50", "0:50", "0:00"].map((time) => `${time} of 1:00`));
});

test("without the right to control, a press says why and asks nothing", async () => {
  await watch(his);
  await press("Pause for everyone");
  await wait(3000);
  await press("Shared video: Fireflies at dusk");
  await wait(3000);
  expect(said("status")).toBe("Only Theo can pause and skip this video.");
  // The second press started the refusal's time anew, so it still stood 6 seconds after the first.
  // Another half second lets it fade, so the text read at the end comes from the drag.
  await wait(500);
  await dragTo(42);
  await settle(() => fireEvent.pointerUp(line()));
  expect([said("status"), asked()]).toEqual(["Only Theo can pause and skip this video.", []]);
});

test("tells for a moment what others do from now on", async () => {
  const theo = aFriend().id;
  await watch({ last: { userId: theo, action: "start" }, seq: 7 });
  // What happened before the stage was drawn isn't news, so the first line is empty.
  const lines = [said("status")];
  for (const [seq, action] of (["pause", "change", "forward"] as const).entries()) {
    await change({ last: { userId: seq ? aUser().id : theo, action }, seq: seq + 8 });
    lines.push(said("status"));
  }
  // Anew, while the line was down.
  await change({ last: { userId: theo, action: "start" }, seq: 1 });
  // Going from 10 back to 1, seq still counts as news.
  lines.push(said("status"));
  await wait(3500);
  expect([...lines, said("status")]).toEqual([
    "",
    "Theo paused for everyone",
    "",
    "You skipped ahead 10 seconds",
    "Theo started the video",
    "",
  ]);
});

// The second column labels the element that gets the key; null means the stage itself. A button
// keeps its own space key and a slider its arrows, a live stream can't be skipped, and without the
// right nothing is sent.
test.each<[key: string, on: string | null, watch: Partial<WatchState>, expected: unknown[]]>([
  [" ", null, {}, [["pause", undefined]]],
  ["K", null, { playing: false }, [["play", undefined]]],
  ["j", null, {}, [["back", undefined]]],
  ["ArrowRight", "Pause for everyone", {}, [["forward", undefined]]],
  [" ", "Forward 10 seconds for everyone", {}, []],
  ["ArrowRight", "Video volume", {}, []],
  ["ArrowLeft", null, { site: "kick", videoId: "c:moss", live: true }, []],
  [" ", null, his, []],
])("in full screen, “%s” on %s", async (key, on, changes, expected) => {
  const { container } = await watch(changes);
  const stage = container.firstElementChild as HTMLElement;
  // "Video volume" labels both the group and the slider in it; the last match is the slider.
  const pressKey = () =>
    settle(() =>
      fireEvent.keyDown(on ? (screen.getAllByLabelText(on).at(-1) ?? stage) : stage, { key }),
    );
  await pressKey();
  expect(asked()).toEqual([]);

  // Made configurable, so that it can be deleted at the end and doesn't leak into the next row.
  Object.defineProperty(document, "fullscreenElement", { configurable: true, value: stage });
  await settle(() => fireEvent(document, new Event("fullscreenchange")));
  expect(document.activeElement).toBe(stage);
  await pressKey();
  expect(asked()).toEqual(expected);
  Reflect.deleteProperty(document, "fullscreenElement");
});

test("the sound comes back as loud as it was, also the next time", async () => {
  const volume = () => screen.getByRole<HTMLInputElement>("slider", { name: "Video volume" });
  const set = (value: number) => settle(() => fireEvent.change(volume(), { target: { value } }));
  const { unmount } = await watch();
  await set(60);
  await press("Mute the video (voices stay on)");
  expect(volume().value).toBe("0");
  await press("Turn the video sound on");
  expect(volume().value).toBe("60");
  await press("Mute the video (voices stay on)");

  // The stage is taken down while muted, and the 60 from before the muting must outlive that.
  unmount();
  openCalls({ chats: [aConversation()] });
  await watch();
  await press("Turn the video sound on");
  expect(volume().value).toBe("60");
});

test("each reaction flies once, and no more than 24 at a time", async () => {
  await watch();
  const { callId } = aWatch();
  // The first of each batch comes from the viewer, the others from the friend, so 24 make 1 and
  // 23.
  const react = (from: number, count: number) =>
    host.announces(
      "onEvent",
      ...Array.from({ length: count }, (_, number) => ({
        type: "watch:reaction",
        id: `${from + number}`,
        callId,
        userId: number ? aFriend().id : aUser().id,
        reaction: "heart",
      })),
    );
  const flying = () => [screen.queryAllByText("You").length, screen.queryAllByText("Theo").length];
  await react(0, 24);
  await react(0, 24);
  expect(flying()).toEqual([1, 23]);
  await wait(1000);
  await react(24, 1);
  // The 25th pushes out the oldest, which was the viewer's own, so the counts look the same.
  expect(flying()).toEqual([1, 23]);
  await wait(2400);
  // After 3400 ms the first batch is gone. The one left came a second later, which shows that the
  // newest was kept at the limit.
  expect(flying()).toEqual([1, 0]);
  await wait(1000);
  expect(flying()).toEqual([0, 0]);
});
