import { renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { useVoiceRecorder } from "./useVoiceRecorder";

/** Gives a piece at its start, and like a real one the last piece only after its stop. */
class Encoder extends EventTarget {
  static isTypeSupported = (type: string) => type.startsWith("audio/webm");
  give = (text: string) =>
    this.dispatchEvent(Object.assign(new Event("dataavailable"), { data: new Blob([text]) }));
  start = () => this.give("first, ");
  stop() {
    setTimeout(() => {
      this.give("last");
      this.dispatchEvent(new Event("stop"));
    }, 10);
  }
}

const GLOBALS = {
  MediaRecorder: Encoder,
  AudioContext: class {
    createMediaStreamSource = () => ({ connect() {} });
    close() {}
  },
  AnalyserNode: class {
    getFloatTimeDomainData = (samples: Float32Array) => samples.fill(0.125);
  },
};

const pass = (ms: number) => settle(() => vi.advanceTimersByTime(ms));

function setUp() {
  vi.useFakeTimers();
  const requests: { grant(): void; refuse(error: Error): void; isOn: boolean }[] = [];
  const getUserMedia = () =>
    new Promise((resolve, refuse) => {
      const stop = () => Object.assign(request, { isOn: false });
      const grant = () => {
        request.isOn = true;
        resolve({ getTracks: () => [{ stop }] });
      };
      const request = { grant, refuse, isOn: false };
      requests.push(request);
    });
  const globals = { ...GLOBALS, navigator: { mediaDevices: { getUserMedia } } };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);

  const heard: unknown[] = [];
  const { result, unmount } = renderHook(() =>
    useVoiceRecorder(
      ({ data, ...rest }) => heard.push({ ...rest, data: new TextDecoder().decode(data) }),
      (message) => heard.push(message),
    ),
  );
  const { start, finish, cancel } = result.current;
  const actions = { start, finish, cancel, unmount, grant: () => requests.at(-1)?.grant() };
  async function play(...steps: (keyof typeof actions | number)[]) {
    for (const step of steps) await (typeof step === "number" ? pass(step) : settle(actions[step]));
  }
  const microphones = () => requests.map(({ isOn }) => isOn);
  return { result, requests, heard, play, microphones };
}

afterEach(() => vi.unstubAllGlobals());

const recording = (durationMs: number, bars: number) => ({
  data: "first, last",
  type: "audio/webm",
  voice: { durationMs, peaks: Array(bars).fill(100) },
});

test.each([
  ["finished", ["start", 900, "grant", 620, "finish"], [recording(620, 12)]],
  ["started twice", ["start", "start", "grant", "start", 500, "finish"], [recording(500, 10)]],
  ["left running", ["start", "grant", 300_000], [recording(300_000, 48)]],
  [
    "too short",
    ["start", 900, "grant", 400, "finish"],
    ["That was too short to send. Hold the mic button to record."],
  ],
  [
    "finished before the microphone answers",
    ["start", "finish", "grant"],
    ["Hold the mic button a little longer to record."],
  ],
  ["cancelled", ["start", "grant", 900, "cancel"], []],
  ["cancelled before the microphone answers", ["start", "cancel", "grant"], []],
] as const)("a recording that is %s", async (_, steps, outcome) => {
  const { result, heard, play, microphones } = setUp();
  await play(...steps, 10);
  expect(heard).toEqual(outcome);
  expect(result.current).toMatchObject({ state: "idle", live: [] });
  expect([microphones(), vi.getTimerCount()]).toEqual([[false], 0]);
});

test("only the latest start records, and no longer than its view is there", async () => {
  const { result, requests, heard, play, microphones } = setUp();
  await play("start", "cancel", "start");
  await settle(requests[0]?.grant);
  expect(result.current.state).toBe("starting");

  await play("grant", 2500);
  const live = Array(40).fill(0.5);
  expect(result.current).toMatchObject({ state: "recording", elapsedMs: 2500, live });
  expect(microphones()).toEqual([false, true]);

  await play("unmount", 10);
  expect([microphones(), heard]).toEqual([[false, false], []]);
});

test.each([
  ["NotAllowedError", "Nimbro isn't allowed to use your microphone."],
  [
    "NotFoundError",
    "No microphone found. Plug one in, or pick another in Settings → Voice & video.",
  ],
  ["NotReadableError", "Couldn't start your microphone."],
])("a microphone that answers %s", async (name, message) => {
  const { result, requests, heard, play } = setUp();
  await play("start");
  await settle(() => requests[0]?.refuse(new DOMException("", name)));
  expect([result.current.state, heard]).toEqual(["idle", [message]]);
});
