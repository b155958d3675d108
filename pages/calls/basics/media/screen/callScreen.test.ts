import type * as livekit from "livekit-client";
import type { Room } from "livekit-client";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { ScreenSoundSupport } from "../../../../../bridge/records/ScreenSource";
import { host, settle } from "../../../../../tests/pages/host";
import { pass } from "../../../../../tests/pages/mainScreen";
import { signIn } from "../../../../../tests/pages/signIn";
import { aCurrentCall } from "../../../../../tests/records";
import { sendErrorReport } from "../../../../foundation/errorReports";
import type * as platform from "../../../../foundation/platform";
import { isSharing } from "../../rules";
import { useCalls } from "../../store";
import { createCallScreen } from "./callScreen";

const media = vi.hoisted(() => {
  /** A track of the system, and what the client makes of it. */
  class Track {
    readyState: "live" | "ended" = "live";
    mediaStreamTrack = this;
    kind: string;
    constructor(readonly of: string | { of: string }) {
      this.kind = of === "picture" ? "video" : "audio";
    }
    stop() {
      this.readyState = "ended";
    }
  }
  return {
    Track,
    /** Each screen that was captured. */
    screens: [] as Track[],
    capture: async () => {},
    system: { isMac: false, isWeb: false },
  };
});
type Track = InstanceType<typeof media.Track>;

vi.mock("livekit-client", async (load) => ({
  ...(await load<typeof livekit>()),
  LocalAudioTrack: media.Track,
  async createLocalScreenTracks({ audio }: livekit.ScreenShareCaptureOptions) {
    await media.capture();
    const picture = new media.Track("picture");
    media.screens.push(picture);
    return audio ? [picture, new media.Track("system sound")] : [picture];
  },
}));
vi.mock("../../../../foundation/platform", async (load) => ({
  ...(await load<typeof platform>()),
  get isMac() {
    return media.system.isMac;
  },
  get isWeb() {
    return media.system.isWeb;
  },
}));
vi.mock("../../../../foundation/errorReports", () => ({ sendErrorReport: vi.fn() }));
vi.mock("./capturedSound", () => ({
  async capturedSound(sourceId: string, wanted: AbortSignal) {
    const life = new AbortController();
    wanted.addEventListener("abort", () => life.abort());
    const format = { sampleRate: 48_000, channels: 2, float: false, scope: "computer" };
    return { track: { of: `sound of ${sourceId}` }, format, life, received: () => 0 };
  },
}));

const NEBULA = { constellationId: "garden", nebulaId: "porch" };

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  Object.assign(media, { screens: [], capture: async () => {} });
  media.system = { isMac: false, isWeb: false };
  vi.spyOn(console, "warn").mockReturnValue();
  return () => vi.clearAllMocks();
});

/** As the client has it: what ends is unpublished, and a line that comes back publishes all anew. */
function aParticipant() {
  const listeners = new Set<(publication: { track: Track }) => void>();
  const trackPublications = new Map<Track, { track: Track }>();
  const remove = (track: Track) => {
    if (trackPublications.delete(track)) for (const each of [...listeners]) each({ track });
  };
  return {
    trackPublications,
    get isScreenShareEnabled() {
      return [...trackPublications.keys()].some(({ kind }) => kind === "video");
    },
    on: (_event: string, listener: () => void) => listeners.add(listener),
    off: (_event: string, listener: () => void) => listeners.delete(listener),
    async publishTrack(track: Track) {
      trackPublications.set(track, { track });
    },
    async unpublishTrack(track: Track) {
      track.stop();
      remove(track);
    },
    remove,
  };
}

/** A call of a voice nebula whose room has connected. */
function joinRoom() {
  const life = new AbortController();
  const me = aParticipant();
  const room = { localParticipant: me } as unknown as Room;
  const chat = { ...aCurrentCall().chat, kind: "nebula" as const, nebula: NEBULA };
  useCalls.setState({ current: aCurrentCall({ chat }), room, switching: {} });
  onTestFinished(async () => {
    await settle(() => life.abort());
    // This comes after the common reset, and the end speaks to the host.
    host.reset();
  });
  const sharing = createCallScreen(room, life.signal);
  return {
    me,
    leave: () => life.abort(),
    stop: sharing.stopSharing,
    share: (source = "screen:0:0", withSound = false) =>
      settle(() => {
        const sourceId = media.system.isWeb ? null : source;
        void sharing.share({ sourceId, withSound });
      }),
    /** What the others get, and how my button reads. */
    shown: () => [
      [...me.trackPublications.keys()].map(({ of }) => (typeof of === "string" ? of : of.of)),
      isSharing(useCalls.getState()),
    ],
  };
}

const told = () =>
  host.calls("constellations.request").map(([, , body]) => (body as { sharing: boolean }).sharing);

const problem = () => useCalls.getState().current?.problem;

function held() {
  let [finish, fail] = [() => {}, (_error: Error) => {}];
  const done = new Promise<void>((resolve, reject) => {
    [finish, fail] = [resolve, reject];
  });
  return {
    done,
    finish: () => settle(finish),
    fail: (name: string) => settle(() => fail(new DOMException("No", name))),
  };
}

test.each<[ScreenSoundSupport, boolean, boolean, string[]]>([
  ["app", true, false, ["picture", "sound of window:7:0"]],
  ["system", true, true, ["picture", "system sound"]],
  ["none", true, false, ["picture"]],
  ["app", false, false, ["picture"]],
  ["system", false, false, ["picture"]],
])("where sound can be of %s, and is wanted: %s", async (support, wanted, chosen, tracks) => {
  host.answers("calls.screenSound.support", support);
  const { share, stop, shown } = joinRoom();
  await share("window:7:0", wanted);
  expect(host.calls("calls.chooseScreen")).toEqual([["window:7:0", chosen]]);
  expect(shown()).toEqual([tracks, true]);
  await settle(stop);
  expect(shown()).toEqual([[], false]);
});

test("sound that never arrives is reported once, and goes on", async () => {
  host.answers("calls.screenSound.support", "app");
  const { share, shown } = joinRoom();
  await share("window:7:0", true);
  await pass(29_999);
  expect(sendErrorReport).not.toHaveBeenCalled();
  await pass(60_000);
  expect(vi.mocked(sendErrorReport).mock.calls).toEqual([
    ["Screen sound: nothing arrived in 30 s (computer)", "screen sound"],
  ]);
  expect(shown()[0]).toHaveLength(2);
});

test.each<[string, (room: ReturnType<typeof joinRoom>) => unknown]>([
  ["the button", ({ stop }) => stop()],
  [
    "the window that closes",
    ({ me }) => {
      const [screen] = media.screens;
      screen?.stop();
      if (screen) me.remove(screen);
    },
  ],
  ["a drop or a hang-up", ({ leave }) => leave()],
])("a share that is ended by %s is over, and the nebula hears so once", async (_what, end) => {
  const room = joinRoom();
  await room.share();
  expect([told(), room.shown()]).toEqual([[true], [["picture"], true]]);
  await settle(() => end(room));
  await settle(room.stop);
  await settle(room.leave);
  expect([told(), room.shown()]).toEqual([
    [true, false],
    [[], false],
  ]);
  expect(media.screens.map(({ readyState }) => readyState)).toEqual(["ended"]);
});

test("a line that comes back by itself ends no share", async () => {
  const { me, share, shown } = joinRoom();
  await share();
  await settle(() => {
    const [screen] = media.screens;
    if (!screen) return;
    me.remove(screen);
    void me.publishTrack(screen);
  });
  expect([told(), shown()]).toEqual([[true], [["picture"], true]]);
});

test.each<["stop" | "leave"]>([["stop"], ["leave"]])(
  "a screen that is ready only after %s is let go",
  async (how) => {
    const screen = held();
    media.capture = () => screen.done;
    const room = joinRoom();
    await room.share();
    expect(room.shown()).toEqual([[], true]);
    await settle(room[how]);
    await screen.finish();
    expect([told(), media.screens.map(({ readyState }) => readyState)]).toEqual([[], ["ended"]]);
    expect(room.shown()).toEqual([[], false]);
  },
);

test("of two quick shares the last counts, and each gets what was chosen for it", async () => {
  const first = held();
  media.capture = () => first.done;
  const { share, shown } = joinRoom();
  await share("window:1:0");
  await share("window:2:0");
  expect(host.calls("calls.chooseScreen")).toEqual([["window:1:0", false]]);
  await first.finish();
  expect(host.calls("calls.chooseScreen")).toHaveLength(2);
  expect(media.screens.map(({ readyState }) => readyState)).toEqual(["ended", "live"]);
  expect([told(), shown()]).toEqual([[true], [["picture"], true]]);
});

const REMEDY =
  "In System Settings → Privacy & Security → Screen & System Audio Recording, remove Nimbro with the – button, add it again with +, then quit and reopen Nimbro.";

test.each<[{ isMac?: true; isWeb?: true; access?: string }, string, string | null]>([
  [{}, "NotAllowedError", "Couldn't share your screen. Try again, or pick a different window."],
  [{ isMac: true }, "NotAllowedError", REMEDY],
  [
    { isMac: true, access: "granted" },
    "NotReadableError",
    `Couldn't share your screen. ${REMEDY} (NotReadableError)`,
  ],
  [{ isWeb: true }, "NotAllowedError", null],
  [{ isWeb: true }, "AbortError", null],
  [
    { isWeb: true },
    "NotReadableError",
    "Couldn't share your screen. Try again, or pick something else to share.",
  ],
])("on %o a capture that fails with %s", async ({ access = "denied", ...system }, name, text) => {
  Object.assign(media.system, system);
  host.answers("calls.screenAccess", access);
  const screen = held();
  media.capture = () => screen.done;
  const { share, shown } = joinRoom();
  await share();
  await screen.fail(name);
  expect([problem(), shown(), told()]).toEqual([text, [[], false], []]);
  media.capture = async () => {};
  await share();
  expect([problem(), shown()[1]]).toEqual([null, true]);
});

test("what is picked while the line is down is not captured, and she is told", async () => {
  const { leave, share, shown } = joinRoom();
  await settle(leave);
  await share();
  expect([media.screens, shown()]).toEqual([[], [[], false]]);
  expect(problem()).toBe("Couldn't share your screen. Try again, or pick a different window.");
});

test.each<["stop" | "leave"]>([["stop"], ["leave"]])(
  "a capture that fails after %s says nothing",
  async (how) => {
    const screen = held();
    media.capture = () => screen.done;
    const room = joinRoom();
    await room.share();
    await settle(room[how]);
    joinRoom();
    await screen.fail("NotReadableError");
    expect(problem()).toBeNull();
  },
);
