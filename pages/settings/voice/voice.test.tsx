import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { button, field, press, said } from "../../../tests/pages/person";
import { aUser } from "../../../tests/records";
import { getCallPrefs, setCallPrefs } from "../../foundation/devices/callPrefs";
import { peakOf } from "./micLevel";
import { VoiceVideoSettings } from "./VoiceVideoSettings";

const NAMED = [
  { kind: "audioinput", deviceId: "usb", label: "Desk microphone" },
  { kind: "videoinput", deviceId: "cam", label: "Desk camera" },
];
const UNNAMED = NAMED.map((device) => ({ ...device, label: "" }));

/** Each capture that was asked for: whether it is on, and how it was wished. */
let captures: {
  isOn: boolean;
  wishes: MediaStreamConstraints;
  track: EventTarget;
  answer(works: boolean): void;
}[];
let openGraphs: number;

const mediaDevices = Object.assign(new EventTarget(), {
  enumerateDevices: vi.fn(),
  getUserMedia: (wishes: MediaStreamConstraints) =>
    new Promise((resolve, reject) => {
      const stop = () => {
        capture.isOn = false;
      };
      const track = Object.assign(new EventTarget(), { stop, label: "", getSettings: () => ({}) });
      const capture = {
        isOn: false,
        wishes,
        track,
        answer(works: boolean) {
          if (!works) return reject(new DOMException("No", "NotAllowedError"));
          capture.isOn = true;
          resolve(stream);
        },
      };
      const stream = { getTracks: () => [track], getVideoTracks: () => [track] };
      captures.push(capture);
    }),
});
Object.defineProperty(navigator, "mediaDevices", { configurable: true, value: mediaDevices });

Object.defineProperty(HTMLVideoElement.prototype, "srcObject", { writable: true });

class Graph {
  constructor() {
    openGraphs++;
  }
  createMediaStreamSource = () => ({ connect() {} });
  async close() {
    openGraphs--;
  }
}

beforeEach(async () => {
  captures = [];
  openGraphs = 0;
  mediaDevices.enumerateDevices.mockResolvedValue(UNNAMED);
  vi.stubGlobal("AudioContext", Graph);
  vi.stubGlobal("AnalyserNode", class {});
  vi.stubGlobal("requestAnimationFrame", () => 0);
  setCallPrefs({
    micId: "",
    cameraId: "",
    inputMode: "open",
    pttKey: "key:Backquote",
    pttLabel: "`",
  });
});

async function openPage() {
  const page = render(<VoiceVideoSettings me={aUser()} />);
  await settle();
  return page;
}

const answerLast = (works: boolean) => settle(() => captures.at(-1)?.answer(works));
const areOn = () => captures.map(({ isOn }) => isOn);

test.each([
  [128, 0],
  [129, 0.02],
  [96, 0.5],
  [191, 0.98],
  [64, 1],
  [0, 1],
])("a loudest sample of %d reads as %d", (sample, level) => {
  expect(peakOf(new Uint8Array([128, sample, 128]))).toBe(level);
});

test("the microphone is open only while it is tested, and anew after each choice", async () => {
  const { unmount } = await openPage();
  expect(screen.getByText(/to see their names/)).toBeTruthy();
  await press("Test mic");
  mediaDevices.enumerateDevices.mockResolvedValue(NAMED);
  await answerLast(true);
  expect(screen.queryByText(/to see their names/)).toBeNull();

  await settle(() => fireEvent.change(field("Microphone"), { target: { value: "usb" } }));
  await press("Stop");
  // It comes too late, as does the next one's failure.
  await answerLast(true);
  await press("Test mic");
  await press("Stop");
  await answerLast(false);
  expect([areOn(), openGraphs, said("alert")]).toEqual([[false, false, false], 0, undefined]);
  expect(captures[1]?.wishes).toMatchObject({ audio: { deviceId: { exact: "usb" } } });

  await press("Test mic");
  await answerLast(true);
  expect([areOn().at(-1), openGraphs]).toEqual([true, 1]);
  unmount();
  expect([areOn().at(-1), openGraphs]).toEqual([false, 0]);
});

test("a microphone that is refused is told of until one works", async () => {
  await openPage();
  await press("Test mic");
  await answerLast(false);
  await press("Stop");
  expect(said("alert")).toMatch(/^Nimbro can't hear your microphone\. Check /);
  await press("Test mic");
  await answerLast(true);
  expect(said("alert")).toBeUndefined();
});

test("a camera that is refused turns its preview off, and one that comes late is let go", async () => {
  const { unmount } = await openPage();
  await press("Preview camera");
  await answerLast(false);
  expect(said("status")).toMatch(/^Nimbro can't use your camera\. /);
  await press("Preview camera");
  await answerLast(true);
  expect(areOn()).toEqual([false, true]);
  await settle(() => fireEvent.change(field("Camera"), { target: { value: "cam" } }));
  unmount();
  await answerLast(true);
  expect(areOn()).toEqual([false, false, false]);
});

test("a camera that is unplugged while it shows is told of", async () => {
  await openPage();
  await press("Preview camera");
  await answerLast(true);
  await settle(() => captures.at(-1)?.track.dispatchEvent(new Event("ended")));
  expect([said("status"), areOn()]).toEqual([expect.stringMatching(/plugged in/), [false]]);
  expect(button("Preview camera")).toBeTruthy();
});

const bound = () => {
  const { pttKey, pttLabel } = getCallPrefs();
  return [pttKey, pttLabel, screen.queryByRole("button", { name: "Cancel" }) !== null];
};
const pressKey = (code: string) =>
  settle(() => {
    fireEvent.keyDown(document.body, { code, key: code });
    fireEvent.keyUp(document.body, { code, key: code });
  });

test("the next key or side button becomes the one to hold", async () => {
  await openPage();
  await settle(() => fireEvent.click(screen.getByRole("radio", { name: "Push to talk" })));
  await press("Change key");
  await pressKey("Enter");
  expect(screen.getByText(/^That key can't be used/)).toBeTruthy();
  await pressKey("Escape");
  expect(bound()).toEqual(["key:Backquote", "`", false]);

  await press("Change key");
  expect(screen.getByText(/^Press a key or a mouse side button/)).toBeTruthy();
  await settle(() => fireEvent.mouseDown(button("Cancel"), { button: 0 }));
  expect(bound()).toEqual(["key:Backquote", "`", true]);
  await pressKey("ShiftLeft");
  expect(bound()).toEqual(["key:ShiftLeft", "Left Shift", false]);

  await press("Change key");
  // The page would go back, and with it the call.
  await settle(() => fireEvent.mouseDown(document.body, { button: 3 }));
  const passes = fireEvent.mouseUp(document.body, { button: 3 });
  expect([bound(), passes]).toEqual([["mouse:4", "Mouse 4 (back)", false], false]);
});
