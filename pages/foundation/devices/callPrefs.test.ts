/*
 * Checks how stored choices are repaired on loading, and how a change reaches the storage, the
 * listeners and the wishes for a capture. The choices are read once, on import, so each test goes
 * through `aPage`, which fills the storage first and then imports the module afresh.
 */
import { expect, test, vi } from "vitest";
// Compiled here, where no test's time runs: it draws in all of the sound files.
import "./callPrefs";

const KEY = "nimbro.voiceVideo";
const PROCESSING = { noiseSuppression: true, echoCancellation: true, autoGainControl: true };
const DEFAULTS = {
  micId: "",
  speakerId: "",
  cameraId: "",
  ...PROCESSING,
  mirrorCamera: true,
  inputMode: "open",
  pttKey: "key:Backquote",
  pttLabel: "`",
  pttSound: "firefly",
  callControls: "hover",
  duoLayout: "side",
  pipX: 1,
  pipY: 1,
  prefsVersion: 2,
};
const CHOSEN = {
  micId: "usb",
  echoCancellation: false,
  inputMode: "ptt",
  pttKey: "mouse:4",
  pttLabel: "Mouse 4 (back)",
  pttSound: "none",
  callControls: "always",
  duoLayout: "frame",
  pipX: 0.25,
  prefsVersion: 2,
};

/**
 * A string is stored as it stands, so that broken JSON can be tried too.
 */
function aPage(stored?: unknown) {
  if (stored === undefined) localStorage.removeItem(KEY);
  else localStorage.setItem(KEY, typeof stored === "string" ? stored : JSON.stringify(stored));
  // Without this the import would give back the module loaded before, with the choices it read
  // then.
  vi.resetModules();
  return import("./callPrefs");
}

// The last column holds only what differs from the defaults. A `pipX` of 1.7 is cut to 1, which is
// the default anyway, so just the `pipY` of -2, cut to 0, is listed.
test.each<[string, unknown, object]>([
  ["nothing", undefined, {}],
  ["no JSON", "{mic", {}],
  ["good choices", CHOSEN, CHOSEN],
  ["wrong kinds", { micId: 7, mirrorCamera: 0, pipY: "0.5", extra: true }, {}],
  ["unknown words", { inputMode: "PTT", callControls: "never", pttSound: "constructor" }, {}],
  ["places outside the frame", { pipX: 1.7, pipY: -2 }, { pipY: 0 }],
  ["the layout of an earlier version", { duoLayout: "frame" }, {}],
  ["a binding that is none", { pttKey: "key:Key Q", pttLabel: "Q" }, {}],
])("loading %s", async (_what, stored, changes) => {
  expect((await aPage(stored)).getCallPrefs()).toEqual({ ...DEFAULTS, ...changes });
});

test("a change is stored and told, and still counts when the storage is full", async () => {
  const { setCallPrefs, onCallPrefsChange, audioCapture } = await aPage();
  // Strict, since `toEqual` would let a `deviceId` of undefined pass: with no microphone chosen
  // the key has to be absent.
  expect(audioCapture()).toStrictEqual(PROCESSING);
  const told: string[] = [];
  const stop = onCallPrefsChange(({ micId }) => told.push(micId));

  setCallPrefs({ micId: "usb" });
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("Full");
  });
  setCallPrefs({ micId: "headset" });
  stop();
  setCallPrefs({ noiseSuppression: false });

  expect(told).toEqual(["usb", "headset"]);
  // The write of "headset" threw, so the storage keeps "usb" while the choices in memory have
  // moved on.
  expect(JSON.parse(localStorage.getItem(KEY) ?? "")).toEqual({ ...DEFAULTS, micId: "usb" });
  expect(audioCapture()).toEqual({ ...PROCESSING, deviceId: "headset", noiseSuppression: false });
});
