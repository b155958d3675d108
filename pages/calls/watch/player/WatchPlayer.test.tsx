/*
 * Drives `WatchPlayer` from both ends: the tests rerender it with a new shared state and speak as
 * the page inside its frame, then look at the commands it posts and the callbacks it makes. Time
 * is faked and moves only when a test advances it, so positions can be worked out exactly. Reading
 * the commands also empties their list, so each expectation covers only what came since the last
 * reading.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { WatchState } from "../../../../bridge/records/Watch";
import { settle } from "../../../../tests/pages/host";
import { aWatch } from "../../../../tests/records";
import type { WatchInfo } from "./steering";
import { WatchPlayer } from "./WatchPlayer";

const ORIGIN = "https://server.test";
const onInfo = vi.fn<(info: WatchInfo) => void>();
const onDuration = vi.fn();
const onToggle = vi.fn();
const onRefused = vi.fn();

beforeEach(() => {
  // Sets the clock to the same start for every test. Those that pass `at: 1_000_000` rely on it to
  // keep the moment of the first render.
  vi.useFakeTimers({ now: 1_000_000 });
});
// The callbacks are shared by all tests, so their calls have to be forgotten in between.
afterEach(() => vi.clearAllMocks());

/**
 * `rest` is spread last, so a test can replace any property, such as the volume. Without an `at`
 * of its own, the watch state counts from the moment of this call.
 */
const player = (watch: Partial<WatchState> = {}, rest: object = {}) => (
  <WatchPlayer
    url={`${ORIGIN}/watch/player`}
    watch={aWatch({ at: Date.now(), ...watch })}
    volume={60}
    unmutes={0}
    mayControl
    {...{ onInfo, onDuration, onToggle, onRefused, ...rest }}
  />
);

/** The commands that the page in the frame gets, from now on. */
function commandsTo(frame: HTMLIFrameElement) {
  const post = vi.fn();
  // `contentWindow` has only a getter, so a plain assignment would not replace it.
  Object.defineProperty(frame, "contentWindow", { value: { postMessage: post } });
  return () =>
    post.mock.calls.splice(0).map(([{ nimbro, ...command }, origin]) => {
      // Checked for each command that is read: it carries the mark and is addressed to the
      // player's origin, not to just any page.
      expect([nimbro, origin]).toEqual(["watch", ORIGIN]);
      return command;
    });
}

function openFrame(watch?: Partial<WatchState>, rest?: object) {
  const { rerender, unmount } = render(player(watch, rest));
  const frame = screen.getByTitle<HTMLIFrameElement>("Shared video: Fireflies at dusk");
  const says = (message: object, from: object = {}) =>
    settle(() =>
      window.dispatchEvent(
        Object.assign(new Event("message"), {
          data: { nimbro: "watch", ...message },
          origin: ORIGIN,
          source: frame.contentWindow,
          ...from,
        }),
      ),
    );
  return { frame, says, sent: commandsTo(frame), rerender, unmount };
}

const tick = () => settle(() => vi.advanceTimersByTime(500));
const status = () => onInfo.mock.lastCall?.[0].status;

test("a video starts where the others are, keeps up with them, and starts again when its page does", async () => {
  // At 10 s and 4.6 s ago makes 14.6 s now. The first tick adds half a second, so the load below
  // starts at 15.
  const { says, sent, rerender, unmount } = openFrame({ position: 10, at: Date.now() - 4600 });
  const load = { cmd: "load", site: "youtube", videoId: "fireflies01", play: true };
  await tick();
  // Nothing may be sent before the page says it has loaded, as it could not hear it yet.
  expect([sent(), status()]).toEqual([[], "catching"]);
  await says({ ev: "loaded" });
  await says({ ev: "ready" });
  await says({ ev: "state", state: "playing", time: 15.1 });
  await tick();
  expect(sent()).toEqual([
    { ...load, start: 15 },
    { cmd: "volume", volume: 60 },
  ]);
  expect(status()).toBe("sync");

  const paused = { seq: 2, playing: false, position: 5 };
  // A newer state for the same video steers the running player and does not load it again.
  await settle(() => rerender(player({ ...paused, last: { userId: "", action: "pause" } })));
  expect(sent()).toEqual([{ cmd: "pause" }, { cmd: "seek", to: 5 }]);

  // A second `loaded` means that the page has started afresh, so it gets the whole load again, now
  // at the paused position and not playing.
  await says({ ev: "loaded" });
  expect(sent()).toEqual([{ ...load, start: 5, play: false }]);
  // Each of these three is wrong in one respect: origin, source window or mark. A `ready` that
  // counted would be answered with the volume.
  await says({ ev: "ready" }, { origin: "https://evil.test" });
  await says({ ev: "ready" }, { source: window });
  await says({ ev: "ready", nimbro: "other" });
  expect(sent()).toEqual([]);

  // Neither the message listener nor the timer may outlive the component.
  unmount();
  await says({ ev: "loaded" });
  await tick();
  expect(sent()).toEqual([]);
});

test("a video that can't play says why, until there is another", async () => {
  const { says, sent, rerender } = openFrame();
  await says({ ev: "loaded" });
  await says({ ev: "error", code: 100 });
  expect(onInfo.mock.lastCall?.[0].error).toBe("This video was removed or made private.");
  // Throws away the first load, so that the next reading holds only what the new video causes.
  sent();
  await tick();
  await settle(() => rerender(player({ seq: 2, videoId: "fireflies02" })));
  expect(sent()).toMatchObject([{ cmd: "load", videoId: "fireflies02" }]);
  expect(onInfo.mock.lastCall?.[0].error).toBeNull();
});

test("the video's length is told once, and never that of the last video", async () => {
  const unnamed = { title: "YouTube video" };
  const { says, rerender } = openFrame({ durationSec: null });
  await says({ ev: "loaded" });
  await says({ ev: "ready" });
  // 0 is no length yet, 90 is told, and 91 comes too late because this video's length has been
  // told already.
  for (const duration of [0, 90, 91]) await says({ ev: "state", duration, title: "Dusk" });
  await settle(() => rerender(player({ ...unnamed, seq: 2, videoId: "fireflies02" })));
  // Comes after the change of video but before the new one is ready, so it still speaks of the
  // last video and must not be told under the new id.
  await says({ ev: "state", duration: 90, title: "Dusk" });
  await says({ ev: "ready" });
  await says({ ev: "state", duration: 30 });
  expect(onDuration.mock.calls).toEqual([
    ["fireflies01", 90, "Dusk"],
    ["fireflies02", 30, ""],
  ]);
});

test("a player that has muted itself is turned up again, unless its person wants it silent", async () => {
  const { says, sent, rerender } = openFrame();
  await says({ ev: "loaded" });
  await says({ ev: "ready", limited: true });
  // Reports a muted player, drops what that alone sent, and gives back the volume commands of the
  // next tick. The times passed in match the shared position at the end of that tick.
  const plays = async (time: number) => {
    await says({ ev: "state", state: "playing", time, muted: true });
    sent();
    await tick();
    return sent().filter(({ cmd }) => cmd === "volume");
  };
  expect(await plays(0.5)).toEqual([{ cmd: "volume", volume: 60, muted: false }]);
  expect(onInfo.mock.lastCall?.[0]).toMatchObject({ muted: true, limited: true });
  // The player is still muted, but having been turned up once it is not asked again straight away.
  expect(await plays(1)).toEqual([]);
  // Keeps `at` as it was. The default would take the present time and so move the shared position
  // as well.
  await settle(() => rerender(player({ at: 1_000_000 }, { volume: 0 })));
  expect(sent()).toEqual([{ cmd: "volume", volume: 0 }]);
  // Lets time pass, so that it is the volume of 0 and not a recent attempt that keeps the player
  // from being turned up.
  await settle(() => vi.advanceTimersByTime(3000));
  expect(await plays(4.5)).toEqual([]);
  expect(onInfo.mock.lastCall?.[0].muted).toBe(false);

  // A raised `unmutes` lifts the mute even at a volume of 0, unlike the plain change of volume
  // above, which left `muted` out.
  await settle(() => rerender(player({ at: 1_000_000 }, { volume: 0, unmutes: 1 })));
  expect(sent()).toEqual([{ cmd: "volume", volume: 0, muted: false }]);
});

test("a press on the video is for everyone, except where it has to start the player", async () => {
  const { says, rerender } = openFrame();
  const cover = () => screen.queryByRole("button");
  fireEvent.click(cover() as HTMLElement);
  expect(onToggle).toHaveBeenCalledOnce();
  rerender(player({}, { mayControl: false }));
  fireEvent.click(cover() as HTMLElement);
  // The toggle count stays at one, so the second press went only to `onRefused`.
  expect([onToggle, onRefused].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  await says({ ev: "loaded" });
  await says({ ev: "ready" });
  // Twenty seconds in which the player is ready but never reports playing. The cover then goes
  // away, so that a press reaches the player itself.
  for (let count = 0; count < 40; count++) await tick();
  expect([status(), cover()]).toEqual(["blocked", null]);
});

test("a site that plays only by itself gets a view of its own, which hears all once it is there", async () => {
  const { frame, says: frameSays, rerender } = openFrame();
  const title = "Shared video: Fireflies at dusk";
  // Sets an error first, so that the null below shows that the change of site has cleared it.
  await frameSays({ ev: "error", code: 100 });
  await settle(() => rerender(player({ site: "kick", videoId: "c:anna", live: true })));
  expect(onInfo.mock.lastCall?.[0].error).toBeNull();
  const view = screen.getByTitle(title);
  expect([frame.isConnected, view.tagName, view.getAttribute("partition")]).toEqual([
    false,
    "WEBVIEW",
    "watch-together",
  ]);
  expect(screen.queryByRole("button")).toBeNull();

  const ran: string[] = [];
  // The test DOM knows no webview and gives a plain element, so the method that runs code in the
  // page is added by hand and notes what it is given.
  Object.assign(view, { executeJavaScript: async (code: string) => void ran.push(code) });
  const happens = (name: string, about: object = {}) =>
    settle(() => view.dispatchEvent(Object.assign(new Event(name), about)));
  const says = (ev: string) =>
    happens("ipc-message", { channel: "watch", args: [{ nimbro: "watch", ev }] });

  await says("loaded");
  // Each `ready` causes one volume command. They have to be kept until `dom-ready`, and then all
  // 20 run. `loaded` adds no load command for this site.
  for (let count = 0; count < 20; count++) await says("ready");
  expect(ran).toEqual([]);
  await happens("dom-ready");
  expect(ran).toHaveLength(20);
  expect(new Set(ran)).toEqual(
    new Set(['void window.nimbroWatch?.({"nimbro":"watch","cmd":"volume","volume":60})']),
  );

  // The same name on another site.
  await settle(() => rerender(player({ site: "twitch", videoId: "c:anna", live: true, seq: 2 })));
  // The id is the same for both sites, so comparing ids alone would miss the change and leave the
  // old channel on.
  expect(ran.at(-1)).toContain('"site":"twitch"');
  // A failure in a frame within the page doesn't count, nor does code -3 in the main frame. Only
  // the last of the three events becomes an error.
  await happens("did-fail-load", { isMainFrame: false, errorCode: -105 });
  await happens("did-fail-load", { isMainFrame: true, errorCode: -3 });
  expect(onInfo.mock.lastCall?.[0].error).toBeNull();
  await happens("did-fail-load", { isMainFrame: true, errorCode: -105 });
  expect(onInfo.mock.lastCall?.[0].error).toBe("Twitch didn't load here.");
});
