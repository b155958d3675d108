// The microphone and the camera of a room: nothing else in a call asks for them. One that is ready only
// when the room is no longer the current one is let go.
import {
  type LocalTrack,
  type LocalTrackPublication,
  type Room,
  RoomEvent,
  Track,
} from "livekit-client";
import { followHushed, isHushed } from "../../../constellations/basics/hushed";
import { audioCapture, getCallPrefs } from "../../../foundation/devices/callPrefs";
import { isUnplugged, withChosen } from "../../../foundation/devices/withChosen";
import type { Devices } from "../records";
import { clearProblem, countTick, showProblem, useCalls } from "../store";
import { cameraOptions } from "./cameraOptions";
import { deviceProblem } from "./problems";

type Device = keyof Devices;

const SOURCES = { microphone: Track.Source.Microphone, camera: Track.Source.Camera };

/** The client asks for the very device that was on before. Where that is gone, another takes its place. */
async function unmute(publication: LocalTrackPublication): Promise<void> {
  try {
    await publication.unmute();
  } catch (error) {
    if (!isUnplugged(error)) throw error;
    await publication.track?.setDeviceId("default");
    await publication.unmute();
  }
}

/** What others see of the devices of a room. */
interface Signs {
  /** How each will be, until it has followed. */
  switching: () => Partial<Devices>;
  noteSwitch: (device: Device, on: boolean | undefined) => void;
  tell: (problem: string) => void;
}

const CALL_SIGNS: Signs = {
  switching: () => useCalls.getState().switching,
  noteSwitch(device, on) {
    useCalls.setState(({ switching }) => ({ switching: { ...switching, [device]: on } }));
    countTick();
  },
  tell: showProblem,
};

/** `wishes` are those of the beginning: see `start`. Those of a call show in its store. */
export function createDevices(
  room: Room,
  life: AbortSignal,
  wishes: Devices,
  { switching, noteSwitch, tell }: Signs = CALL_SIGNS,
) {
  const wanted = { ...wishes };
  /** A moderator may have muted me before my microphone was there, and a key turns it on as well. */
  const mayBeOn = (device: Device) => wanted[device] && !(device === "microphone" && isHushed());
  let started = false;
  const busy = new Set<Device>();
  const captured = new Set<LocalTrack>();
  let early: Promise<LocalTrack | undefined> | undefined;

  function release(): void {
    for (const track of captured) track.stop();
  }
  life.addEventListener("abort", () => {
    release();
    // The line has dropped. Who is heard again when it is back must not read as muted meanwhile.
    if (useCalls.getState().room === room) noteSwitch("microphone", wanted.microphone);
  });

  async function capture(device: Device): Promise<LocalTrack | undefined> {
    const isCamera = device === "camera";
    const choice = isCamera ? "cameraId" : "micId";
    const id = getCallPrefs()[choice];
    const [track] = await withChosen(id, (exactly) =>
      room.localParticipant.createTracks(
        isCamera
          ? { video: { ...cameraOptions(), ...exactly } }
          : { audio: { ...audioCapture(), ...exactly } },
      ),
    );
    if (track) captured.add(track);
    if (life.aborted) release();
    else if (getCallPrefs()[choice] !== id) {
      // Another was chosen while it opened.
      track?.stop();
      return capture(device);
    }
    return track;
  }

  async function publish(device: Device): Promise<void> {
    const prepared = device === "microphone" && early;
    early = undefined;
    const track = (prepared && (await prepared)) || (await capture(device));
    if (!track || life.aborted) return;
    try {
      // A camera that is off is no picture. A microphone waits muted, so that it is there at once.
      if (device === "camera" && !wanted.camera) return track.stop();
      if (!mayBeOn(device)) await track.mute();
      await room.localParticipant.publishTrack(track);
    } catch (error) {
      track.stop();
      throw error;
    }
  }

  const publicationOf = (device: Device) =>
    room.localParticipant.getTrackPublication(SOURCES[device]);

  /** Null when the device is as it is wanted. `opens` publishes it in any case. */
  function nextStep(device: Device, opens: boolean): Promise<unknown> | null {
    const publication = publicationOf(device);
    if (!publication) return opens || wanted[device] ? publish(device) : null;
    if (publication.isMuted !== mayBeOn(device)) return null;
    return mayBeOn(device) ? unmute(publication) : publication.mute();
  }

  function giveUp(device: Device, error: unknown): void {
    wanted[device] = false;
    if (!life.aborted) tell(deviceProblem(error, device));
  }

  /** Ends with the last wish, however many come while the device is getting ready. */
  async function carryOut(device: Device, opens = false): Promise<boolean> {
    if (!started || life.aborted || busy.has(device)) return false;
    busy.add(device);
    try {
      let step = nextStep(device, opens);
      while (step) {
        await step;
        step = life.aborted ? null : nextStep(device, false);
      }
      return !life.aborted;
    } catch (error) {
      giveUp(device, error);
      return false;
    } finally {
      busy.delete(device);
      // It may have started anew since the room was left.
      if (life.aborted) release();
      else noteSwitch(device, undefined);
    }
  }

  // Where a device is gone, the client takes another, or mutes. One more try finds what it has missed, or
  // tells what is wrong. A moderator mutes too, and that stays, also when the line drops.
  room.on(RoomEvent.TrackMuted, (muted) => {
    const isGone = muted.track?.mediaStreamTrack.readyState === "ended";
    for (const device of ["microphone", "camera"] as const) {
      if (publicationOf(device) !== muted || busy.has(device)) continue;
      if (isGone) void carryOut(device);
      else wanted[device] = false;
    }
  });

  function turn(device: Device, on: boolean): Promise<boolean> {
    wanted[device] = on;
    return carryOut(device);
  }

  // The service can't mute a microphone that is only on its way there.
  const stopHeeding = followHushed(() => {
    if (!wanted.microphone) return;
    noteSwitch("microphone", false);
    void turn("microphone", false);
  });
  life.addEventListener("abort", stopHeeding);

  /**
   * A device can go off by itself, as when it is unplugged. Until a press is followed, the next one
   * goes by it.
   */
  const isOn = (device: Device) => switching()[device] ?? publicationOf(device)?.isMuted === false;

  return {
    wanted: () => ({ ...wanted }),
    turn,
    async toggle(device: Device): Promise<void> {
      const on = !isOn(device);
      noteSwitch(device, on);
      if (await turn(device, on)) clearProblem();
    },
    /** It was on, and has made room for one that doesn't start: nobody hears or sees me any more. */
    async lose(device: Device, error: unknown): Promise<void> {
      if (!isOn(device)) return;
      giveUp(device, error);
      await carryOut(device);
    },
    /**
     * For a room that has connected. Until then the wishes are only noted. Also a muted microphone opens,
     * unless that is to wait until it is wanted.
     */
    async start(opens = true): Promise<void> {
      started = true;
      await Promise.all([carryOut("microphone", opens), carryOut("camera")]);
    },
    /** A browser asks for leave best while somebody has just pressed a button. */
    prepareMicrophone(): void {
      early = capture("microphone").catch(() => undefined);
    },
  };
}

export type RoomDevices = ReturnType<typeof createDevices>;
