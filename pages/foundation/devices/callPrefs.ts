// The voice and video choices of this computer.
import { create } from "zustand";
import { isRecord } from "../../../bridge/checks";
import { isPttKey } from "../../../bridge/pttKey";
import { isPttSound, type PttSound } from "../sounds/pushToTalk";
import { readStored, writeStored } from "../storage";

const STORAGE_KEY = "nimbro.voiceVideo";

export interface CallPrefs {
  /** An empty id stands for the system's own choice. */
  micId: string;
  speakerId: string;
  cameraId: string;
  noiseSuppression: boolean;
  echoCancellation: boolean;
  autoGainControl: boolean;
  mirrorCamera: boolean;
  inputMode: "open" | "ptt";
  /** The push-to-talk binding, and how the person sees it: the two change together. */
  pttKey: string;
  pttLabel: string;
  pttSound: PttSound | "none";
  /** Whether the buttons over a large call wait for the mouse. */
  callControls: "hover" | "always";
  /** A call of two: side by side, or the other person filling the frame. */
  duoLayout: "side" | "frame";
  /** Where one's own floating picture sits in the free space, from 0 to 1. */
  pipX: number;
  pipY: number;
  prefsVersion: number;
}

const textOr = (value: unknown, otherwise: string) =>
  typeof value === "string" ? value : otherwise;

const placeOf = (value: unknown) =>
  typeof value === "number" && Number.isFinite(value) ? Math.min(1, Math.max(0, value)) : 1;

/** Each field as it was stored where that can be used, else its default. */
function cleanCallPrefs(value: unknown): CallPrefs {
  const stored = isRecord(value) ? value : {};
  const { pttKey, pttLabel, pttSound } = stored;
  // A layout that an earlier version stored does not count.
  const keepsLayout = typeof stored.prefsVersion === "number" && stored.prefsVersion >= 2;
  return {
    micId: textOr(stored.micId, ""),
    speakerId: textOr(stored.speakerId, ""),
    cameraId: textOr(stored.cameraId, ""),
    noiseSuppression: stored.noiseSuppression !== false,
    echoCancellation: stored.echoCancellation !== false,
    autoGainControl: stored.autoGainControl !== false,
    mirrorCamera: stored.mirrorCamera !== false,
    inputMode: stored.inputMode === "ptt" ? "ptt" : "open",
    pttKey: isPttKey(pttKey) ? pttKey : "key:Backquote",
    pttLabel: isPttKey(pttKey) ? textOr(pttLabel, "`") : "`",
    pttSound: pttSound === "none" || isPttSound(pttSound) ? pttSound : "firefly",
    callControls: stored.callControls === "always" ? "always" : "hover",
    duoLayout: keepsLayout && stored.duoLayout === "frame" ? "frame" : "side",
    pipX: placeOf(stored.pipX),
    pipY: placeOf(stored.pipY),
    prefsVersion: 2,
  };
}

/** Read once: what another page stores shows when this one loads again. */
export const useCallPrefs = create<CallPrefs>(() => cleanCallPrefs(readStored(STORAGE_KEY)));

export const getCallPrefs = () => useCallPrefs.getState();

export function setCallPrefs(changes: Partial<CallPrefs>): CallPrefs {
  const prefs = { ...getCallPrefs(), ...changes };
  writeStored(STORAGE_KEY, prefs);
  useCallPrefs.setState(prefs, true);
  return prefs;
}

/** Gives back a way to stop listening. */
export const onCallPrefsChange = (listener: (prefs: CallPrefs) => void) =>
  useCallPrefs.subscribe((prefs) => listener(prefs));

/** How to ask for the microphone. The device is a wish: one that is unplugged is no failure. */
export function audioCapture(prefs = getCallPrefs()) {
  const { micId, echoCancellation, noiseSuppression, autoGainControl } = prefs;
  return { ...(micId && { deviceId: micId }), echoCancellation, noiseSuppression, autoGainControl };
}
