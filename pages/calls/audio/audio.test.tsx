import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { button, field, press } from "../../../tests/pages/person";
import { aFriend } from "../../../tests/records";
import { getCallPrefs, setCallPrefs } from "../../foundation/devices/callPrefs";
import { effectiveVolume, setMutedForMe, setPersonVolume } from "../basics/callAudio";
import { CallAudioPanel } from "./CallAudioPanel";
import { PersonVolumeMenu } from "./PersonVolumeMenu";

const THEO = aFriend();

const aDevice = (kind: string, deviceId: string, label = "") => ({ kind, deviceId, label });
const PLUGGED = [
  aDevice("audioinput", "default", "Default"),
  aDevice("audioinput", "communications", "Communications"),
  aDevice("audioinput", "usb"),
  aDevice("audiooutput", "", "Hidden"),
  aDevice("videoinput", "cam", "Camera"),
  aDevice("audioinput", "headset"),
  aDevice("audiooutput", "beam", "Sound bar"),
];

const enumerateDevices = vi.fn();
const mediaDevices = Object.assign(new EventTarget(), { enumerateDevices });
Object.defineProperty(navigator, "mediaDevices", { configurable: true, value: mediaDevices });

beforeEach(() => {
  enumerateDevices.mockResolvedValue(PLUGGED);
  setCallPrefs({ micId: "headset", speakerId: "" });
  setPersonVolume(THEO.id, 80);
});

const choices = (name: string) => {
  const { options, selectedOptions } = screen.getByRole<HTMLSelectElement>("combobox", { name });
  return [[...options].map(({ text }) => text), selectedOptions[0]?.text];
};

test("the panel offers what is plugged in, and keeps a choice that is unplugged", async () => {
  render(<CallAudioPanel people={[]} opener={document.body} onClose={() => {}} />);
  await settle();
  expect(choices("Microphone")).toEqual([
    ["Default", "Microphone 1", "Microphone 2"],
    "Microphone 2",
  ]);
  expect(choices("Speakers")).toEqual([["Default", "Sound bar"], "Default"]);
  expect(screen.queryByText("Each person")).toBeNull();

  fireEvent.change(field("Speakers"), { target: { value: "beam" } });
  enumerateDevices.mockRejectedValue(new Error("No devices"));
  await settle(() => mediaDevices.dispatchEvent(new Event("devicechange")));
  expect([choices("Microphone"), choices("Speakers")]).toEqual([
    [["Default"], "Default"],
    [["Default"], "Default"],
  ]);
  expect(getCallPrefs()).toMatchObject({ micId: "headset", speakerId: "beam" });
});

const slider = () =>
  screen.getByRole<HTMLInputElement>("slider", { name: "Theo Lindqvist's volume" });

test("one person can be turned down and muted, and the menu for it stays open", async () => {
  const onClose = vi.fn();
  render(<PersonVolumeMenu person={THEO} x={10} y={10} onClose={onClose} />);
  const move = (value: string) => {
    fireEvent.pointerDown(slider());
    fireEvent.change(slider(), { target: { value } });
    fireEvent.pointerUp(slider());
  };
  move("40");
  expect([effectiveVolume(THEO.id), slider().getAttribute("aria-valuetext")]).toEqual([0.4, "40%"]);

  await press("Mute");
  expect([button("Muted").title, slider().disabled]).toEqual([
    "Unmute Theo Lindqvist for you",
    true,
  ]);
  expect([effectiveVolume(THEO.id), slider().value]).toEqual([0, "40"]);
  await settle(() => setMutedForMe(THEO.id, false));
  expect(button("Mute").getAttribute("aria-pressed")).toBe("false");
  expect(onClose).not.toHaveBeenCalled();
});
