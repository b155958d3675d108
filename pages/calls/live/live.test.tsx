/*
 * Tests the viewer, the dialog for going live, one's own live panel and the wording of `liveFor`,
 * with the components drawn for real over a scripted bridge. The module that connects to a
 * broadcast is mocked: each connection leaves its controls in `room`, through which a test sends
 * screens, ends the connection or breaks it. `goLive` and the video are replaced as well, while
 * the stores are real and are set directly. Each test starts signed in, with local storage cleared
 * and one broadcast by Theo listed.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import { host, settle } from "../../../tests/pages/host";
import { NOW, ok } from "../../../tests/pages/mainScreen";
import { field, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../tests/records";
import { until } from "../../../tests/until";
import { useSocial } from "../../people/basics/social";
import { goLive, useMyBroadcast } from "../basics/myBroadcast";
import { BroadcastViewer } from "./BroadcastViewer";
import { GoLiveDialog } from "./GoLiveDialog";
import { LivePanel } from "./LivePanel";
import { liveFor } from "./liveFor";

/**
 * Hoisted because Vitest moves `vi.mock` above the imports, where an ordinary constant would not
 * be ready yet. Each call of the mocked `watchBroadcast` overwrites all three functions, so `room`
 * drives the latest connection.
 */
const room = vi.hoisted(() => ({
  show: (_: object) => {},
  close: () => {},
  fail: () => {},
}));
// The promise stays pending, as a running connection would, until a test calls `room.close` or
// `room.fail`. In `watch` the first leads to "ended" and the second to the text about the
// connection.
vi.mock("../basics/media/screen/watchBroadcast", () => ({
  watchBroadcast: (_: object, _friend: string, _left: object, onChange: () => void) =>
    new Promise<void>((close, fail) => Object.assign(room, { show: onChange, close, fail })),
}));
// A plain text takes the video's place, so `{}` will do as a picture.
vi.mock("../tiles/TrackVideo", () => ({ TrackVideo: () => "the picture" }));
// The rest of the module stays real, since the panel's test needs `useMyBroadcast`. The answer "No
// screen." makes a start fail, which is how `onProblem` is reached.
vi.mock("../basics/myBroadcast", async (load) => ({
  ...(await load<object>()),
  goLive: vi.fn(async () => "No screen."),
}));

const FRIEND = aFriend({ displayName: "Theo" });
const onAir = (changes: Partial<LiveBroadcast> = {}): LiveBroadcast => ({
  userId: FRIEND.id,
  title: "Castle",
  viewers: 2,
  startedAt: NOW,
  notified: true,
  ...changes,
});
/**
 * Called with nothing, it empties the list, as when the friend's broadcast is gone.
 */
const list = (...broadcasts: LiveBroadcast[]) => settle(() => useSocial.setState({ broadcasts }));
const WAY_IN = ok({ url: "ws://localhost:7880", token: "token" });

beforeEach(() => {
  signIn();
  localStorage.clear();
  useSocial.setState({ broadcasts: [onAir()] });
});

// The -90 is a friend's clock that runs ahead: the minutes come to -2, which is below 1. 59 and 60
// lie on either side of the first full minute, and 3599 shows that minutes are cut off, not
// rounded up to 60.
test.each([
  [-90, "just started"],
  [59, "just started"],
  [60, "1 min"],
  [3599, "59 min"],
])("after %i seconds it reads %s", (seconds, text) => {
  expect(liveFor(0, seconds * 1000)).toBe(text);
});

/**
 * The least that `Sound` needs of a track. The volume is put on the audio element itself, in parts
 * of 1, so that `players` can read it back from the document.
 */
const sound = (sid: string) => {
  const element = document.createElement("audio");
  return {
    sid,
    attach: () => element,
    detach: () => {},
    setVolume(volume: number) {
      element.volume = volume;
    },
  };
};
const players = () => [...document.querySelectorAll("audio")].map(({ volume }) => volume);

const look = (screen: object) =>
  settle(() => room.show({ picture: null, sounds: [], isAlone: false, ...screen }));

test("the viewer tells how things stand, and finds back to a friend who is live again", async () => {
  host.answers("broadcasts.watch", WAY_IN);
  const viewer = (request: object) => (
    <BroadcastViewer person={FRIEND} request={request} onClose={() => {}} />
  );
  const first = {};
  const { rerender } = render(viewer(first));
  const shown = () =>
    said("status") ?? said("alert") ?? screen.getByText(/the picture/).textContent;
  expect(shown()).toBe("Joining…");
  await settle();
  await look({});
  expect(shown()).toBe("Waiting for the screen…");
  await look({ picture: {} });
  expect(shown()).toContain("the picture");
  screen.getByText("LIVE");
  await look({});
  expect(shown()).toBe("Waiting for the screen…");
  // Being alone without a picture reads as ended, but the connection is still held. The next
  // screen with a picture therefore brings the viewer back without joining again.
  await look({ isAlone: true });
  expect(shown()).toContain("The broadcast ended");
  await look({ picture: {}, sounds: [sound("one")] });
  expect([shown(), players()]).toEqual([expect.stringContaining("the picture"), [0.8]]);

  // The room has said nothing new here. That the broadcast is no longer listed is enough to show
  // the end and to remove the players.
  await list();
  expect([shown(), players()]).toEqual([expect.stringContaining("The broadcast ended"), []]);
  expect(screen.queryByText("LIVE")).toBeNull();
  // Being listed again would bring the picture back by itself, as the connection still stands.
  // Closing the room makes the end a real one.
  await list(onAir());
  await settle(room.close);
  expect(shown()).toContain("The broadcast ended");

  const asked = host.calls("broadcasts.watch").length;
  // A new request object after the end joins anew. The second one comes while the picture shows
  // and must not, so the count rises by one, not two.
  rerender(viewer({}));
  await settle();
  await look({ picture: {} });
  rerender(viewer({}));
  expect(shown()).toContain("the picture");
  expect(host.calls("broadcasts.watch").length).toBe(asked + 1);
});

test.each<[string, () => void, string]>([
  [
    "is over",
    () =>
      host.answers("broadcasts.watch", { ok: false, error: "not_found", message: "It is over." }),
    "The broadcast ended",
  ],
  [
    "refuses me",
    () => host.answers("broadcasts.watch", { ok: false, error: "server_error", message: "No." }),
    "No.",
  ],
  [
    "can't be reached",
    () => {
      host.answers("broadcasts.watch", WAY_IN);
      // `room.fail` is looked up when the timer fires. Passed on directly, it would be the
      // function from before this test's connection.
      setTimeout(() => room.fail());
    },
    "Couldn't connect to the broadcast. Check your connection and try again.",
  ],
])("a broadcast that %s says so", async (_, begin, text) => {
  begin();
  render(<BroadcastViewer person={FRIEND} request={{}} onClose={() => {}} />);
  expect(await screen.findByText(text)).toBeTruthy();
});

test("after a failure one can try again, and never loses the focus", async () => {
  host.answers("broadcasts.watch", WAY_IN);
  render(<BroadcastViewer person={FRIEND} request={{}} onClose={() => {}} />);
  await settle();
  await settle(room.fail);
  // The press removes the very button that has the focus, so the viewer must have taken it over.
  await press("Try again");
  await look({ picture: {} });
  expect(screen.getByText(/the picture/)).toBeTruthy();
  expect(document.activeElement).toBe(screen.getByRole("region", { name: "Theo's broadcast" }));
});

test("volume and mute go together, and Escape leaves", async () => {
  const onClose = vi.fn();
  host.answers("broadcasts.watch", WAY_IN);
  render(<BroadcastViewer person={FRIEND} request={{}} onClose={onClose} />);
  await settle();
  await look({ picture: {}, sounds: [sound("one"), sound("two")] });
  await press("Mute");
  expect([players(), field("Volume").value]).toEqual([[0, 0], "0"]);
  // The slider is moved while muted, which has to unmute: 30 percent reaches both players as 0.3.
  await type("Volume", "30");
  expect([players(), field("Volume").value]).toEqual([[0.3, 0.3], "30"]);
  await press("Mute");
  // Back to 30, the last volume set, and not to the 80 it began with.
  await press("Unmute");
  expect(players()).toEqual([0.3, 0.3]);
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(onClose).toHaveBeenCalledOnce();
});

test("whom it tells is remembered, and spaces are no title", async () => {
  host.answers("calls.screenSources", [
    { id: "screen:0", name: "Display", kind: "screen", thumbnail: "", icon: null },
  ]);
  const onProblem = vi.fn();
  const onClose = vi.fn();
  const open = () => render(<GoLiveDialog onClose={onClose} onProblem={onProblem} />);
  const { unmount } = open();
  await settle();
  fireEvent.click(screen.getByRole<HTMLInputElement>("checkbox", { name: /Notify/ }));
  await type("What are you sharing? (optional)", "  ");
  await press("Go live");
  // The two spaces became null, and the last false is the unticked checkbox.
  expect(vi.mocked(goLive).mock.calls).toEqual([[null, "screen:0", false, false]]);
  expect([onClose.mock.calls.length, onProblem.mock.calls]).toEqual([1, [["No screen."]]]);
  // Drawn anew, the dialog has no state left, so the unticked box can only come from storage.
  unmount();
  open();
  expect(screen.getByRole<HTMLInputElement>("checkbox", { name: /Notify/ }).checked).toBe(false);
  await settle();
});

test("my panel lists who watches, as far as that is known, and goes with the broadcast", async () => {
  const onClose = vi.fn();
  const mine = onAir({ userId: aUser().id, title: null, viewers: 1 });
  // 61 seconds ago makes one full minute, hence "1 min" below.
  useMyBroadcast.setState({ status: "live", broadcast: mine, startedAt: Date.now() - 61_000 });
  host.answers("broadcasts.mine", ok({ viewers: [FRIEND] }));
  render(<LivePanel onClose={onClose} />);
  await settle();
  screen.getByText("Sharing your screen · 1 min");
  screen.getByText("Watching now · 1");
  host.answers("broadcasts.mine", { ok: false, error: "unreachable", message: "No line." });
  await host.sends({ type: "social:changed" });
  // Waits for the second request, so that Theo is looked for after the failing question was asked
  // and not before it.
  await until(() => expect(host.calls("broadcasts.mine")).toHaveLength(2));
  screen.getByText("Theo");
  host.answers("broadcasts.mine", ok({ viewers: [] }));
  await host.sends({ type: "social:changed" });
  await screen.findByText("Nobody watching yet");
  expect(onClose).not.toHaveBeenCalled();
  // With `true` the state is replaced, not merged, so no broadcast or start time is left over.
  act(() => useMyBroadcast.setState({ status: "idle" }, true));
  expect([onClose.mock.calls.length, screen.queryByRole("dialog")]).toEqual([1, null]);
});
