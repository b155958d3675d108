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
import { useCalls } from "../../store";
import { createCallScreen } from "./callScreen";

const media = vi.hoisted(() => {
  class SystemTrack extends EventTarget {
    readyState: "live" | "ended" = "live";
    constructor(readonly of: string) {
      super();
      state.captured.push(this);
    }
    clone() {
      return new SystemTrack(this.of);
    }
    stop() {
      this.readyState = "ended";
    }
  }
  /** What the client makes of it. A little later, it listens for its end. */
  class Track {
    kind: string;
    onEnded = () => {};
    constructor(readonly mediaStreamTrack: SystemTrack) {
      this.kind = mediaStreamTrack.of === "picture" ? "video" : "audio";
      queueMicrotask(() => mediaStreamTrack.addEventListener("ended", this.hear));
    }
    hear = () => this.onEnded();
    stop() {
      this.mediaStreamTrack.stop();
      this.mediaStreamTrack.removeEventListener("ended", this.hear);
    }
  }
  const state = {
    SystemTrack,
    Track,
    /** All that was captured, with the copies. */
    captured: [] as SystemTrack[],
    /** Each screen that was captured. */
    screens: [] as SystemTrack[],
    capture: async () => {},
    publish: async () => {},
    endSound: () => {},
    system: { isMac: false, isWeb: false },
  };
  return state;
});
type Track = InstanceType<typeof media.Track>;

vi.mock("livekit-client", async (load) => ({
  ...(await load<typeof livekit>()),
  LocalAudioTrack: media.Track,
  LocalVideoTrack: media.Track,
  async createLocalScreenTracks({ audio }: livekit.ScreenShareCaptureOptions) {
    await media.capture();
    const picture = new media.SystemTrack("picture");
    media.screens.push(picture);
    const tracks = audio ? [picture, new media.SystemTrack("system sound")] : [picture];
    return tracks.map((track) => new media.Track(track));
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
    media.endSound = () => life.abort();
    const format = { sampleRate: 48_000, channels: 2, float: false, scope: "computer" };
    return {
      track: new media.SystemTrack(`sound of ${sourceId}`),
      format,
      life,
      received: () => 0,
    };
  },
}));

const NEBULA = { constellationId: "garden", nebulaId: "porch" };

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  Object.assign(media, {
    captured: [],
    screens: [],
    capture: async () => {},
    publish: async () => {},
  });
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
    on: (_event: string, listener: () => void) => listeners.add(listener),
    off: (_event: string, listener: () => void) => listeners.delete(listener),
    async publishTrack(track: Track) {
      const published = media.publish();
      // Nobody there catches what is refused.
      track.onEnded = () => void published.then(() => this.unpublishTrack(track));
      await published;
      trackPublications.set(track, { track });
    },
    async unpublishTrack(track: Track) {
      track.stop();
      remove(track);
    },
    remove,
  };
}

/** A call of a voice nebula, whose room has connected. */
function joinCall() {
  const chat = { ...aCurrentCall().chat, kind: "nebula" as const, nebula: NEBULA };
  let me: ReturnType<typeof aParticipant>;
  let line: AbortController;
  let screen: ReturnType<typeof createCallScreen>;

  function endTracks(): void {
    for (const track of [...me.trackPublications.keys()]) void me.unpublishTrack(track);
  }
  /** The client ends what it has sent before it tells. */
  function drop(): void {
    endTracks();
    line.abort();
  }
  function comeBack(): void {
    [me, line] = [aParticipant(), new AbortController()];
    const room = { localParticipant: me } as unknown as Room;
    useCalls.setState({ room });
    screen = createCallScreen(room, line.signal);
    screen.open();
  }
  const leave = () => useCalls.setState({ current: null, room: null });

  useCalls.setState({ current: aCurrentCall({ chat }) });
  comeBack();
  onTestFinished(async () => {
    await settle(leave);
    // This comes after the common reset, and the end speaks to the host.
    host.reset();
  });
  return {
    me: () => me,
    endTracks,
    drop,
    comeBack,
    leave,
    stop: () => screen.stopSharing(),
    share: (source = "screen:0:0", withSound = false) =>
      settle(() => screen.share({ sourceId: media.system.isWeb ? null : source, withSound })),
    /** What the others get, and how my button reads. */
    shown: () => [
      [...me.trackPublications.keys()].map(({ mediaStreamTrack }) => mediaStreamTrack.of),
      useCalls.getState().sharing,
    ],
  };
}

const closeWindow = () => media.screens[0]?.dispatchEvent(new Event("ended"));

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
  const { share, stop, shown } = joinCall();
  await share("window:7:0", wanted);
  expect(host.calls("calls.chooseScreen")).toEqual([["window:7:0", chosen]]);
  expect(shown()).toEqual([tracks, true]);
  await settle(stop);
  expect(shown()).toEqual([[], false]);
});

test("sound that never arrives is reported once, and goes on", async () => {
  host.answers("calls.screenSound.support", "app");
  const { share, shown } = joinCall();
  await share("window:7:0", true);
  await pass(29_999);
  expect(sendErrorReport).not.toHaveBeenCalled();
  await pass(60_000);
  expect(vi.mocked(sendErrorReport).mock.calls).toEqual([
    ["Screen sound: nothing arrived in 30 s (computer)", "screen sound"],
  ]);
  expect(shown()[0]).toHaveLength(2);
});

test.each<[string, (room: ReturnType<typeof joinCall>) => unknown]>([
  ["the button", ({ stop }) => stop()],
  ["the window that closes", () => closeWindow()],
  ["the media service", ({ endTracks }) => endTracks()],
  ["a hang-up", ({ leave }) => leave()],
])("a share that is ended by %s is over, and the nebula hears so once", async (_what, end) => {
  const room = joinCall();
  await room.share();
  expect([told(), room.shown()]).toEqual([[true], [["picture"], true]]);
  await settle(() => end(room));
  await settle(room.stop);
  await settle(room.leave);
  expect([told(), room.shown()]).toEqual([
    [true, false],
    [[], false],
  ]);
  expect(media.captured.map(({ readyState }) => readyState)).toEqual(["ended", "ended"]);
});

test("a line that comes back by itself ends no share", async () => {
  const { me, share, shown } = joinCall();
  await share();
  await settle(() => {
    const [screen] = me().trackPublications.keys();
    if (!screen) return;
    me().remove(screen);
    void me().publishTrack(screen);
  });
  expect([told(), shown()]).toEqual([[true], [["picture"], true]]);
});

test.each<["stop" | "leave"]>([["stop"], ["leave"]])(
  "a screen that is ready only after %s is let go",
  async (how) => {
    const screen = held();
    media.capture = () => screen.done;
    const room = joinCall();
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
  const { share, shown } = joinCall();
  await share("window:1:0");
  await share("window:2:0");
  expect(host.calls("calls.chooseScreen")).toEqual([["window:1:0", false]]);
  await first.finish();
  expect(host.calls("calls.chooseScreen")).toHaveLength(2);
  expect(media.screens.map(({ readyState }) => readyState)).toEqual(["ended", "live"]);
  expect([told(), shown()]).toEqual([[true], [["picture"], true]]);
});

test("a screen that ends on its way into a room that closes leaves no failure behind", async () => {
  const publication = held();
  media.publish = () => publication.done;
  const { share, leave, shown } = joinCall();
  await share();
  const [, copy] = media.captured;
  await settle(() => copy?.dispatchEvent(new Event("ended")));
  await settle(leave);
  await publication.fail("Error");
  expect([shown(), problem()]).toEqual([NOTHING, undefined]);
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
  const { share, shown } = joinCall();
  await share();
  await screen.fail(name);
  expect([problem(), shown(), told()]).toEqual([text, [[], false], []]);
  media.capture = async () => {};
  await share();
  expect([problem(), shown()[1]]).toEqual([null, true]);
});

test("a screen that is picked as the call ends is not captured", async () => {
  const { leave, share, shown } = joinCall();
  await settle(leave);
  await share();
  expect([shown(), media.captured]).toEqual([NOTHING, []]);
});

type Call = ReturnType<typeof joinCall>;
const PICTURE = [["picture"], true];
const NOTHING = [[], false];

test.each<[string, (call: Call) => unknown, (call: Call) => unknown, unknown[], boolean[]]>([
  ["that is on", ({ share }) => share(), () => {}, PICTURE, [true, false, true]],
  [
    "with the system's sound",
    ({ share }) => {
      host.answers("calls.screenSound.support", "system");
      return share("screen:0:0", true);
    },
    () => {},
    [["picture", "system sound"], true],
    [true, false, true],
  ],
  [
    "with its program's sound",
    ({ share }) => {
      host.answers("calls.screenSound.support", "app");
      return share("window:7:0", true);
    },
    () => {},
    [["picture", "sound of window:7:0"], true],
    [true, false, true],
  ],
  [
    "whose program's sound has gone to another share",
    async ({ share }) => {
      host.answers("calls.screenSound.support", "app");
      await share("window:7:0", true);
      await settle(media.endSound);
    },
    () => {},
    PICTURE,
    [true, false, true],
  ],
  ["that is picked meanwhile", () => {}, ({ share }) => share(), PICTURE, [true]],
  [
    "that is stopped meanwhile",
    ({ share }) => share(),
    ({ stop }) => settle(stop),
    NOTHING,
    [true, false],
  ],
  [
    "whose window closes meanwhile",
    ({ share }) => share(),
    () => settle(closeWindow),
    NOTHING,
    [true, false],
  ],
])("a screen %s, and a line that drops", async (_what, before, meanwhile, end, heard) => {
  const call = joinCall();
  await before(call);
  await settle(call.drop);
  await meanwhile(call);
  expect(call.shown()).toEqual([[], end[1]]);
  await settle(call.comeBack);
  expect([call.shown(), told(), media.screens.length]).toEqual([end, heard, 1]);
  await settle(call.leave);
  expect(media.captured.filter(({ readyState }) => readyState === "live")).toEqual([]);
});

test("a screen on its way when the line drops comes too, or she is told", async () => {
  const screen = held();
  media.capture = () => screen.done;
  const { share, drop, comeBack, shown } = joinCall();
  await share();
  await settle(drop);
  await screen.finish();
  await settle(comeBack);
  expect([shown(), problem()]).toEqual([PICTURE, null]);
  await settle(drop);
  media.publish = async () => {
    throw new Error("No room for it");
  };
  await settle(comeBack);
  expect([shown(), problem()]).toEqual([
    NOTHING,
    "Couldn't share your screen. Try again, or pick a different window.",
  ]);
});

test.each<["stop" | "leave"]>([["stop"], ["leave"]])(
  "a capture that fails after %s says nothing",
  async (how) => {
    const screen = held();
    media.capture = () => screen.done;
    const room = joinCall();
    await room.share();
    await settle(room[how]);
    joinCall();
    await screen.fail("NotReadableError");
    expect(problem()).toBeNull();
  },
);
