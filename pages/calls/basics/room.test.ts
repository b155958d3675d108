/*
 * The real call code runs here against a fake LiveKit room, from the start of a call through
 * device changes, drops and whispers to its end. Tests steer the fakes through the shared `media`
 * object: they replace its connect, capture, change or turning to delay or fail a step, and read
 * its rooms, devices, open and heardBy afterwards. Each test gets a fresh state and a fake clock,
 * then usually starts with `call`. Most steps go through `settle`, so that the work they set off
 * is done before anything is checked.
 */
import * as livekit from "livekit-client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { between, inCall, ONGOING, openCalls } from "../../../tests/pages/calls";
import { host, settle } from "../../../tests/pages/host";
import { pass } from "../../../tests/pages/mainScreen";
import { aCall, aConversation, aFriend, aUser } from "../../../tests/records";
import { useConstellations } from "../../constellations/basics/details";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { sendErrorReport } from "../../foundation/errorReports";
import { useToast } from "../../foundation/toast";
import { start, toggleCamera, toggleMic, whisperTo } from "./actions";
import { hangUp } from "./leaving";
import { loadRoom } from "./loadRoom";
import { isCameraOn, isMicOn } from "./rules";
import { changeCurrent, useCalls } from "./store";
import { onCallUpdate } from "./updates";

type Source = "microphone" | "camera";

/**
 * Vitest lifts vi.mock above the imports, so whatever its factories use has to be hoisted as well.
 * That is why the classes are declared in here.
 */
const media = vi.hoisted(() => {
  class Events {
    listeners = new Map<string, Set<(...values: unknown[]) => void>>();
    on(event: string, listener: () => void) {
      // A set keeps a listener that is added twice from being told twice.
      this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(listener));
      return this;
    }
    emit(event: string, ...values: unknown[]) {
      // The loop goes over a copy, so a listener that is added while an event is told hears only
      // the next one.
      for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...values);
    }
  }

  /** A captured device, and its publication too. */
  class Device {
    isMuted = false;
    stopped = false;
    restarted: unknown[] = [];
    /** It was unplugged, and is asked for still. */
    isGone = false;
    /**
     * The device is its own publication. Code that goes from a publication to its track gets the
     * same object, and both sides see the same flags.
     */
    track = this;
    mediaStreamTrack = { readyState: "live" };
    constructor(readonly source: string) {}
    stop() {
      this.stopped = true;
    }
    async mute() {
      // Unless a test sets it, this is undefined and the switch is over at once. With a held
      // promise several presses can pile up before the first is done.
      await state.turning;
      this.isMuted = true;
    }
    async unmute() {
      await state.turning;
      // A device that is gone fails only when it is put on again, as muting it needs nothing from
      // it.
      if (this.isGone) throw new DOMException("", "OverconstrainedError");
      this.isMuted = false;
    }
    async setDeviceId() {
      // The change comes first and may throw, in which case the device stays gone. Only a change
      // that succeeds gives it back.
      await state.change();
      this.isGone = false;
    }
    async restartTrack(options: unknown) {
      this.restarted.push(options);
    }
  }

  class Participant {
    published = new Map<string, Device>();
    async createTracks(wanted: object) {
      // The mere presence of the key decides, whatever its value, so one request gives one device:
      // a camera with "video", a microphone without.
      const source = "video" in wanted ? "camera" : "microphone";
      // A capture that fails throws before the device is made, so `devices` lists just those that
      // really opened.
      await state.capture(source);
      const device = new Device(source);
      state.devices.push(device);
      return [device];
    }
    async publishTrack(device: Device) {
      // The text is fixed at the moment of publishing. A microphone that goes out open and is
      // muted right after still reads "microphone", which lets a test notice that brief moment.
      state.open.push(`${device.source}${device.isMuted ? " muted" : ""}`);
      this.published.set(device.source, device);
    }
    getTrackPublication(source: string) {
      return this.published.get(source);
    }
    setTrackSubscriptionPermissions(all: boolean, people: { participantIdentity: string }[]) {
      // Either everybody hears me or only those listed, joined with commas. A whisper to one
      // person leaves that person's id.
      state.heardBy = all ? "everybody" : people.map((each) => each.participantIdentity).join();
    }
  }

  class FakeRoom extends Events {
    localParticipant = new Participant();
    remoteParticipants = new Map<string, object>();
    canPlaybackAudio = true;
    closed = false;
    state = "connected";
    /**
     * It can be set apart from `state`, for a line whose signalling is down while the room still
     * calls itself connected.
     */
    engine = { client: { isDisconnected: false } };
    switched: unknown[] = [];
    constructor() {
      super();
      // Each room enters itself in the list, so a test can count how often a room was made and
      // reach the newest.
      state.rooms.push(this);
    }
    /**
     * The function is looked up when the room connects, not when it is made, so a replacement set
     * by a test is the one that runs.
     */
    connect = () => state.connect();
    async disconnect() {
      this.closed = true;
    }
    async startAudio() {
      this.canPlaybackAudio = true;
    }
    async switchActiveDevice(...change: unknown[]) {
      // The change is noted before it is waited for, so the list also has those that fail or are
      // still under way.
      this.switched.push(change);
      await state.change();
    }
  }

  const state = {
    FakeRoom,
    rooms: [] as FakeRoom[],
    devices: [] as Device[],
    /** What was published, as it was at that moment. */
    open: [] as string[],
    heardBy: "",
    // These defaults succeed at once. A test replaces the one that it wants to be slow or to fail.
    connect: async () => {},
    capture: async (_source: string) => {},
    change: async () => {},
    turning: undefined as Promise<void> | undefined,
  };
  return state;
});
// The rest of the library stays real, such as the names of events and the reasons for a
// disconnect, so the tests use the same values as the code.
vi.mock("livekit-client", async (load) => ({
  ...(await load<typeof livekit>()),
  Room: media.FakeRoom,
  createLocalScreenTracks: async () => [],
}));
// It is a spy, so tests can read which reports went out, and how many.
vi.mock("../../foundation/errorReports", () => ({ sendErrorReport: vi.fn() }));
// Starting a loop must hand back a function that stops it, hence the function within a function.
vi.mock("../../foundation/sounds/rings", () => ({ startLoop: () => () => {} }));

const DM = aConversation();
const THEO = aFriend().id;

let end = () => {};
beforeEach(async () => {
  await loadRoom();
  vi.useFakeTimers({ now: new Date("2025-03-03T15:00:00.000Z") });
  // The fakes hold on to this very object, so its fields are overwritten in place. A new object
  // would not reach them.
  Object.assign(media, {
    rooms: [],
    devices: [],
    open: [],
    connect: async () => {},
    capture: async () => {},
    change: async () => {},
    turning: undefined,
  });
  end = openCalls({ chats: [DM] });
});
afterEach(() => {
  end();
  // The spy for reports outlives a test. Its calls are forgotten here, or the next test would
  // count them too.
  vi.clearAllMocks();
  // Preferences outlive a test as well, so those that the tests change are put back.
  setCallPrefs({ micId: "", cameraId: "", speakerId: "", noiseSuppression: true });
});

/**
 * It needs a room to be there, so it comes after a call has started. After a drop it means the new
 * room, not the lost one.
 */
const lastRoom = () => media.rooms.at(-1) as (typeof media.rooms)[number];
const emit = (event: livekit.RoomEvent, ...values: unknown[]) =>
  settle(() => lastRoom().emit(event, ...values));

/** Something that is over when the test says so. */
function held() {
  // Both are replaced before the function returns, because a promise runs its executor at once.
  // The empty ones only satisfy the types.
  let [finish, fail] = [() => {}, (_error: Error) => {}];
  const done = new Promise<void>((resolve, reject) => {
    [finish, fail] = [resolve, reject];
  });
  // Finishing or failing also waits for what follows from it, so a test can check right after.
  return { done, finish: () => settle(finish), fail: (error: Error) => settle(() => fail(error)) };
}

/**
 * Both requests get an answer: the start opens the call, and the join is there for a test in which
 * the line drops and the call is entered again.
 */
async function call(video = false): Promise<void> {
  host.answers("calls.start", inCall(ONGOING));
  host.answers("calls.join", inCall(ONGOING));
  await settle(() => start(DM, video));
}

const drop = (reason?: livekit.DisconnectReason) => {
  // A lost room has no devices and no people left. Clearing them first makes sure that the code
  // finds it so when it hears the event.
  lastRoom().localParticipant.published.clear();
  lastRoom().remoteParticipants.clear();
  return emit(livekit.RoomEvent.Disconnected, reason);
};

/** Which devices send something. */
const onAir = () =>
  [...lastRoom().localParticipant.published.values()]
    .filter(({ isMuted, stopped }) => !isMuted && !stopped)
    .map(({ source }) => source);

/**
 * It is undefined without a call and null in a call without a problem, so a test for null also
 * proves that the call is there.
 */
const problem = () => useCalls.getState().current?.problem;

test("a call opens the microphone, and the camera when it is wanted", async () => {
  await call();
  expect(onAir()).toEqual(["microphone"]);
  await settle(toggleCamera);
  expect(onAir()).toEqual(["microphone", "camera"]);
  await settle(hangUp);
  expect([lastRoom().closed, media.devices.map(({ stopped }) => stopped)]).toEqual([
    true,
    [true, true],
  ]);
});

// The first call is left while its camera still opens, and a second call is on when the camera
// comes or fails. The late camera must be stopped, its failure must not show in the second call,
// and only the second call's microphone may stay on.
test.each(["is ready", "fails"])("a camera that %s only after the hang-up", async (how) => {
  const camera = held();
  media.capture = (source) => (source === "camera" ? camera.done : Promise.resolve());
  await call(true);
  await settle(hangUp);
  media.capture = async () => {};
  await call();
  if (how === "fails") await camera.fail(new DOMException("", "NotReadableError"));
  else await camera.finish();
  expect(problem()).toBeNull();
  expect(media.devices.filter(({ stopped }) => !stopped).map(({ source }) => source)).toEqual([
    "microphone",
  ]);
});

// Here the second call has a problem of its own. When the first call's camera is ready at last,
// that success must not clear what is shown about the microphone.
test("a camera of the last call that is ready late hides no problem of this one", async () => {
  const camera = held();
  await call();
  media.capture = () => camera.done;
  await settle(toggleCamera);
  await settle(hangUp);
  media.capture = async () => {
    throw new DOMException("", "TypeError");
  };
  await call();
  await camera.finish();
  expect(problem()).toBe("Couldn't start your microphone.");
});

test("a call that another device takes over before this one has connected goes on there", async () => {
  media.connect = async () => {
    // The order is that of a takeover during connecting: first the room tells why it closes, then
    // the pending connect fails. The reason has to win over the failure, so the call moves to
    // `elsewhere` and no leave is sent.
    lastRoom().emit(livekit.RoomEvent.Disconnected, livekit.DisconnectReason.DUPLICATE_IDENTITY);
    throw new Error("could not establish pc connection");
  };
  await call();
  const { current, elsewhere } = useCalls.getState();
  expect([current, elsewhere?.call.id]).toEqual([null, ONGOING.id]);
  expect(host.calls("calls.leave")).toEqual([]);
});

// All presses fall while the first switch is still under way. What counts is where they end: from
// on, one or three presses lead to off, and two lead back to on.
test.each([
  [1, []],
  [2, ["microphone"]],
  [3, []],
])("%i quick presses of the microphone", async (presses, left) => {
  await call();
  const turning = held();
  // Set after the call has started, so it holds up the presses and not the opening of the
  // microphone.
  media.turning = turning.done;
  for (let count = 0; count < presses; count++) await settle(toggleMic);
  await turning.finish();
  expect(onAir()).toEqual(left);
});

test("a camera reads as it was switched last while it takes its time", async () => {
  const camera = held();
  await call();
  media.capture = () => camera.done;
  const reads: boolean[] = [];
  for (let count = 0; count < 3; count++) {
    await settle(toggleCamera);
    reads.push(isCameraOn(useCalls.getState()));
  }
  // Three presses read on, off, on, although no camera has opened yet. Once it fails, the reading
  // falls back to what is true, which is off.
  expect(reads).toEqual([true, false, true]);
  await camera.fail(new DOMException("", "NotReadableError"));
  expect([isCameraOn(useCalls.getState()), onAir()]).toEqual([false, ["microphone"]]);
});

// The wish is kept while the room connects and carried out when it has. The microphone is then
// published already muted, not opened and muted after.
test("the microphone reads as it will be, and can be muted, before the call has connected", async () => {
  const connecting = held();
  media.connect = () => connecting.done;
  await call();
  const reads = [isMicOn(useCalls.getState())];
  await settle(toggleMic);
  reads.push(isMicOn(useCalls.getState()));
  await connecting.finish();
  expect([reads, media.open]).toEqual([[true, false], ["microphone muted"]]);
});

/** As the server does. */
function silence() {
  // The flag is set on the device itself before the event goes out, so the change comes from
  // outside and not by way of toggleMic.
  const microphone = lastRoom().localParticipant.published.get("microphone");
  Object.assign(microphone ?? {}, { isMuted: true });
  lastRoom().emit(livekit.RoomEvent.TrackMuted, microphone);
}

// The two functions run before the drop and while the way back is open. The list says what has to
// be on afterwards: the last wish counts, whether it came before or after the line was lost.
test.each<[string, () => unknown, () => unknown, string[]]>([
  ["with both on", () => {}, () => {}, ["microphone", "camera"]],
  ["muted", toggleMic, () => {}, ["camera"]],
  ["muted, and switched on since", toggleMic, toggleMic, ["microphone", "camera"]],
  ["muted since", () => {}, toggleMic, ["camera"]],
  ["muted by a moderator", silence, () => {}, ["camera"]],
  ["without camera", toggleCamera, () => {}, ["microphone"]],
])("back after a drop %s", async (_how, before, meanwhile, devices) => {
  await call(true);
  await settle(before);
  // The join is held, so the call stays in "reconnecting" until the test gives the answer.
  const giveJoin = host.holds("calls.join");
  await drop();
  expect(useCalls.getState().current?.phase).toBe("reconnecting");
  // What the first room published is forgotten, so the last check sees only the second room.
  media.open = [];
  await settle(meanwhile);
  await giveJoin(inCall(ONGOING));
  // Both sides are sorted, as the order in which devices come back does not matter.
  expect([media.rooms.length, onAir().toSorted()]).toEqual([2, devices.toSorted()]);
  // Never open for a moment before it is muted.
  expect(media.open.includes("microphone")).toBe(devices.includes("microphone"));
});

test("whom a moderator has muted stays so until the moderator lets them talk", async () => {
  await call();
  const nebula = { constellationId: "pond", nebulaId: "reeds" };
  // The running call is turned into one of a voice nebula, because the list of the muted is looked
  // up by the ids of constellation and nebula.
  changeCurrent({ chat: { kind: "nebula", title: "Reeds", people: [], nebula } });
  // Each use replaces the whole list, so calling it without names lifts the mute for everybody.
  const mute = (...muted: string[]) => {
    const entry = { nebulaId: "reeds", callId: null, userIds: [], live: false, sharing: [], muted };
    const known = { detail: null, voice: [entry], stages: [] };
    return settle(() => useConstellations.setState(new Map([["pond", known]]), true));
  };
  // The service has missed a microphone that was still on its way to it.
  await mute(aUser().id);
  expect(onAir()).toEqual([]);
  await settle(toggleMic);
  // A press can't open the microphone while the moderator's mute stands.
  expect(onAir()).toEqual([]);
  await mute();
  // Lifting the mute opens nothing by itself. It takes another press, so nobody is heard without
  // having chosen it.
  expect(onAir()).toEqual([]);
  await settle(toggleMic);
  expect(onAir()).toEqual(["microphone"]);
});

const { Reconnecting, Reconnected, ParticipantConnected, ParticipantDisconnected } =
  livekit.RoomEvent;

/**
 * It has just enough of a participant for the code that sets volumes and looks for a voice. No
 * publication means that nothing is heard of him.
 */
const hisSeat = { identity: THEO, setVolume: () => {}, getTrackPublication: () => undefined };

const partner = {
  comes: () => {
    // The list of people changes before the event goes out, here and when he goes, so the code
    // that hears it finds the room as it will stay.
    lastRoom().remoteParticipants.set(THEO, hisSeat);
    return emit(ParticipantConnected, hisSeat);
  },
  goes: () => {
    lastRoom().remoteParticipants.delete(THEO);
    return emit(ParticipantDisconnected);
  },
  /** While I am not there to be told. */
  isBack: () => lastRoom().remoteParticipants.set(THEO, hisSeat),
  isRung: () => {
    const call = aCall({ ...ONGOING, ...between("joined", "ringing") });
    host.answers("calls.join", inCall(call));
    return settle(() => onCallUpdate(call, null));
  },
};

async function dropAndReturn(isThere: boolean): Promise<void> {
  // The connection is held so that the new room exists but is not connected yet. That is the
  // moment at which the partner can be put in it without an event.
  const connecting = held();
  media.connect = () => connecting.done;
  await drop();
  if (isThere) partner.isBack();
  await connecting.finish();
}

const DROPPED = "The call ended because Theo's connection dropped.";

// Each row gives the steps and whether the call ends for them. What counts is who is in the room,
// not what was told last: an event that says he has come changes nothing if he isn't in the list.
// A partner who is still being rung is not away.
test.each<[string, (() => unknown)[], boolean]>([
  ["goes", [partner.goes], true],
  ["goes and comes back", [partner.goes, partner.comes], false],
  ["goes, and is there when I am back", [partner.goes, () => dropAndReturn(true)], false],
  ["goes while I am away", [() => dropAndReturn(false)], true],
  ["goes while I am away, and comes back", [() => dropAndReturn(false), partner.comes], false],
  ["is told of when gone again", [partner.goes, () => emit(ParticipantConnected, hisSeat)], true],
  ["is still rung when I am back", [partner.isRung, () => dropAndReturn(false)], false],
  [
    "comes back while my line is down",
    [() => emit(Reconnecting), partner.goes, partner.isBack, () => emit(Reconnected)],
    false,
  ],
  ["goes while my line is down", [() => emit(Reconnecting), () => emit(Reconnected)], true],
])("a partner who %s", async (_what, steps, ends) => {
  await call();
  for (const step of steps) await step();
  expect(useCalls.getState().current?.partnerAway).toBe(ends);
  // He has 30 seconds to come back: after 29,999 ms the call is still there, and one more
  // millisecond ends it.
  await pass(29_999);
  expect(useCalls.getState().current).not.toBeNull();
  await pass(1);
  expect([useCalls.getState().current === null, useToast.getState().toast]).toEqual(
    ends ? [true, DROPPED] : [false, null],
  );
  // A call that ends this way is left at the server too, once. One that goes on sends no leave.
  expect(host.calls("calls.leave")).toHaveLength(ends ? 1 : 0);
});

test("what a room still tells after its call does not touch the next", async () => {
  await call();
  const old = lastRoom();
  await settle(hangUp);
  await call();
  // The old room tells of three things that would each disturb a call. The second one has to stay
  // connected, and no third room may be made.
  await settle(() => {
    old.emit(ParticipantDisconnected);
    old.emit(Reconnecting);
    old.emit(livekit.RoomEvent.Disconnected);
  });
  expect(useCalls.getState().current).toMatchObject({ phase: "connected", partnerAway: false });
  expect(media.rooms).toHaveLength(2);
});

/**
 * The track is live and not muted, so sound should be heard. Whether it is depends on the players:
 * none, one that plays or one that is paused.
 */
const voice = (players: { paused: boolean }[]) => ({
  setVolume: () => {},
  getTrackPublication: () => ({
    isMuted: false,
    track: { mediaStreamTrack: { readyState: "live" }, attachedElements: players },
  }),
});

test("a whisper begins only while the line stands, and ends whether it does or not", async () => {
  await call();
  const steps: [boolean, string][] = [];
  // Each step notes the answer together with who can hear me afterwards, so a refusal that still
  // changed the audience would show.
  const whisper = async (userId: string | null) =>
    steps.push([await whisperTo(userId), media.heardBy]);
  await whisper(THEO);
  lastRoom().state = "reconnecting";
  // Ending a whisper works even while the line is down, so nobody stays shut out by it. Beginning
  // one at that time is refused.
  await whisper(null);
  await whisper(THEO);
  lastRoom().state = "connected";
  // The room calls itself connected again, but its signalling is down. That is enough to refuse a
  // whisper.
  lastRoom().engine.client.isDisconnected = true;
  await whisper(THEO);
  await settle(hangUp);
  await whisper(THEO);
  expect(steps).toEqual([
    [true, THEO],
    [true, "everybody"],
    [false, "everybody"],
    [false, "everybody"],
    [false, "everybody"],
  ]);
});

test("a whisper goes on in the room that takes the place of a lost one, and not in the next call", async () => {
  await call();
  await whisperTo(THEO);
  const connecting = held();
  // It is set back by hand, so finding the friend's id again proves that the second room was given
  // it anew.
  media.heardBy = "everybody";
  media.connect = () => connecting.done;
  await drop();
  // This is checked while the new room still connects: the limit is there before anything could be
  // heard by the others.
  expect([media.rooms.length, media.heardBy]).toEqual([2, THEO]);
  await connecting.finish();
  await settle(hangUp);
  media.heardBy = "everybody";
  await call();
  expect(media.heardBy).toEqual("everybody");
});

test("sound that the browser blocks goes on with the next press", async () => {
  await call();
  lastRoom().canPlaybackAudio = false;
  await emit(livekit.RoomEvent.AudioPlaybackStatusChanged);
  expect(useCalls.getState().soundBlocked).toBe(true);
  // Any press will do, so the test clicks the page itself and not some button.
  await settle(() => document.body.click());
  expect([useCalls.getState().soundBlocked, lastRoom().canPlaybackAudio]).toEqual([false, true]);
});

test("a voice that arrives and does not play", async () => {
  await call();
  const { remoteParticipants } = lastRoom();
  // Each look lets 5000 ms go by first, so one paused player is seen over several rounds.
  const blocked = async () => {
    await pass(5000);
    return useCalls.getState().soundBlocked;
  };
  remoteParticipants.set(THEO, voice([]));
  const first = await blocked();
  remoteParticipants.set(THEO, voice([{ paused: false }]));
  const once = await blocked();
  remoteParticipants.set(THEO, voice([{ paused: true }]));
  // A voice without a player and one that plays block nothing. With the paused player the first
  // look still says false, and the second and third say true, so a short pause raises no alarm.
  expect([first, once, await blocked(), await blocked(), await blocked()]).toEqual([
    false,
    false,
    false,
    true,
    true,
  ]);
  // It stays blocked over two looks, yet the report goes out once.
  expect(vi.mocked(sendErrorReport).mock.calls).toEqual([
    ["Call: voice arriving but not playing (player paused)", "call"],
  ]);
});

const settings = (device: string) =>
  `Nimbro isn't allowed to use your ${device.toLowerCase()}. Turn it on in Windows Settings → Privacy & security → ${device}.`;

test.each<[Source, string, string]>([
  ["microphone", "NotAllowedError", settings("Microphone")],
  ["camera", "SecurityError", settings("Camera")],
  [
    "microphone",
    "NotFoundError",
    "No microphone found. Plug one in, or pick another in Settings → Voice & video.",
  ],
  [
    "camera",
    "OverconstrainedError",
    "No camera found. Plug one in, or pick another in Settings → Voice & video.",
  ],
  [
    "camera",
    "NotReadableError",
    "Your camera is busy in another app. Close it there and try again.",
  ],
  ["microphone", "TypeError", "Couldn't start your microphone."],
])("a %s that fails with %s", async (device, name, text) => {
  // Only the device of the row fails. The other must open all the same, so a broken camera costs
  // nobody the microphone, or the other way round.
  media.capture = async (source) => {
    if (source === device) throw new DOMException("", name);
  };
  await call(true);
  expect([problem(), onAir()]).toEqual([text, device === "camera" ? ["microphone"] : ["camera"]]);
  // The report carries the error's name, not the text that the person reads.
  expect(vi.mocked(sendErrorReport).mock.calls).toEqual([
    [`Call: ${device} didn't start: ${name}`, "call"],
  ]);
  // Mended, and pressed again.
  media.capture = async () => {};
  await settle(device === "camera" ? toggleCamera : toggleMic);
  // Success takes the old problem away, so the text does not outlive its cause.
  expect([problem(), onAir()]).toEqual([null, expect.arrayContaining(["microphone", "camera"])]);
});

// The numbers are the reports sent, and the text is the toast. Somebody who waits is told and a
// report goes out. After a hang-up the failure concerns nobody, so there is neither.
test.each([
  [
    "somebody waits for",
    () => {},
    [1, "Couldn't connect the call. Check your connection and try again."],
  ],
  ["was left meanwhile", hangUp, [0, null]],
])("a room that cannot connect, and that %s", async (_who, meanwhile, end) => {
  const connecting = held();
  media.connect = () => connecting.done;
  await call();
  await settle(meanwhile);
  await connecting.fail(new Error("No way in"));
  const reports = vi.mocked(sendErrorReport).mock.calls.length;
  expect([reports, useToast.getState().toast]).toEqual(end);
  // Either way the call is gone, the room is closed and the server hears of the leaving exactly
  // once.
  expect([useCalls.getState().current, lastRoom().closed, host.calls("calls.leave")]).toEqual([
    null,
    true,
    [[ONGOING.id]],
  ]);
});

test("devices chosen during a call are in use at once", async () => {
  await call(true);
  const { switched, localParticipant } = lastRoom();
  await settle(() => setCallPrefs({ cameraId: "front", speakerId: "desk" }));
  await settle(() => setCallPrefs({ micId: "headset" }));
  await settle(() => setCallPrefs({ cameraId: "" }));
  // Taking the entries out empties the list for the second half. A chosen device is asked for
  // exactly, while an empty id becomes "default" and is not exact, so that another may serve.
  expect(switched.splice(0)).toEqual([
    ["videoinput", "front", true],
    ["audiooutput", "desk", true],
    ["audioinput", "headset", true],
    ["videoinput", "default", false],
  ]);
  // The microphone starts anew, and is the new one then.
  await settle(() => setCallPrefs({ noiseSuppression: false, micId: "" }));
  // Noise suppression is part of how the microphone is captured, so it is restarted. The new
  // device goes along in the same restart, which is why the list of switches stays empty.
  await settle(() => setCallPrefs({ noiseSuppression: true, micId: "desk" }));
  const microphone = localParticipant.published.get("microphone");
  const rest = { echoCancellation: true, autoGainControl: true };
  expect([switched, microphone?.restarted]).toEqual([
    [],
    [
      { ...rest, noiseSuppression: false },
      { ...rest, noiseSuppression: true, deviceId: { exact: "desk" } },
    ],
  ]);
});

test("of cameras that are looked through quickly, the last is used", async () => {
  await call(true);
  const changing = held();
  media.change = () => changing.done;
  for (const cameraId of ["one", "two", "three"]) await settle(() => setCallPrefs({ cameraId }));
  await changing.finish();
  // "one" is already under way when the others are chosen. "two" is replaced while it waits, so
  // only "three" follows.
  expect(lastRoom().switched.map((change) => (change as string[])[1])).toEqual(["one", "three"]);
});

// The camera that was opening is the wrong one by the time it is ready. It is stopped, and the
// chosen one is opened in its place, so two cameras and one microphone were captured in all.
test("a camera that is chosen while another opens takes its place", async () => {
  const opening = held();
  await call();
  media.capture = () => opening.done;
  await settle(toggleCamera);
  await settle(() => setCallPrefs({ cameraId: "desk" }));
  await opening.finish();
  expect(media.devices.map(({ source, stopped }) => [source, stopped])).toEqual([
    ["microphone", false],
    ["camera", true],
    ["camera", false],
  ]);
  expect(onAir()).toEqual(["microphone", "camera"]);
});

test("a device that was unplugged while it was off gives way to another", async () => {
  await call();
  await settle(toggleMic);
  // It goes missing while muted, so nothing is noticed until it is switched on again and fails.
  // Choosing a device anew then brings it back, without a problem being shown.
  Object.assign(lastRoom().localParticipant.published.get("microphone") ?? {}, { isGone: true });
  await settle(toggleMic);
  expect([onAir(), problem()]).toEqual([["microphone"], null]);
});

// A row says how the track looks, how the change to another device fails, if it does, what stays
// on and what is told.
test.each<[Source, string, object, string | null, Source[], string | null]>([
  ["camera", "is unplugged, with another there", {}, null, ["microphone", "camera"], null],
  [
    "camera",
    "is unplugged",
    {},
    "NotFoundError",
    ["microphone"],
    "No camera found. Plug one in, or pick another in Settings → Voice & video.",
  ],
  ["microphone", "a moderator mutes", { readyState: "live" }, null, ["camera"], null],
])("a %s that %s", async (source, _what, stream, failure, left, told) => {
  await call(true);
  media.change = async () => {
    if (failure) throw new DOMException("", failure);
  };
  // The client mutes what it can't put on again by itself.
  const device = lastRoom().localParticipant.published.get(source);
  // The state of the stream tells the two causes apart. "ended" means that the device is gone and
  // another is tried. "live" means that it was muted from outside, and then it has to stay off.
  const mediaStreamTrack = { readyState: "ended", ...stream };
  Object.assign(device ?? {}, { isMuted: true, isGone: true, mediaStreamTrack });
  await emit(livekit.RoomEvent.TrackMuted, device);
  expect([onAir(), problem()]).toEqual([left, told]);
});

test("whoever chooses a device that is busy reads as off, and is told", async () => {
  await call(true);
  media.change = async () => {
    throw new DOMException("", "NotReadableError");
  };
  // The speaker fails in the same way, but the text that stands is the camera's, and the
  // microphone goes on.
  await settle(() => setCallPrefs({ cameraId: "busy", speakerId: "gone" }));
  expect([problem(), onAir()]).toEqual([
    "Your camera is busy in another app. Close it there and try again.",
    ["microphone"],
  ]);
});

// The command takes the whole way from the overlay's listener to the choice of a screen. The
// source goes through unchanged, and the sound is asked for without a question.
test("a game is shared from the window over it, with its sound", async () => {
  host.answers("calls.screenSound.support", "system");
  await call();
  const share = { cmd: "share-game", sourceId: "window:7:0" };
  await host.announces("overlay.onCommand", share);
  expect(host.calls("calls.chooseScreen")).toEqual([["window:7:0", true]]);
});

test("a page that stays although it was about to go comes back into its call", async () => {
  await call();
  await drop(livekit.DisconnectReason.CLIENT_INITIATED);
  // A disconnect that the client began itself is not answered at once, since a page that is
  // closing causes it too.
  expect(host.calls("calls.join")).toEqual([]);
  await pass(1000);
  // A second later the page is still there, so it joins again and opens its microphone.
  expect([host.calls("calls.join"), onAir()]).toEqual([[[ONGOING.id]], ["microphone"]]);
});
