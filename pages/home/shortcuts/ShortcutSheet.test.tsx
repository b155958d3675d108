import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { OverlayInfo } from "../../../bridge/records/Overlay";
import { host, settle } from "../../../tests/pages/host";
import { overlayInfo } from "../../../tests/records";
import { type CallPrefs, setCallPrefs } from "../../foundation/devices/callPrefs";
import { ShortcutSheet } from "./ShortcutSheet";

const TALK = "Push to talk (hold)`";
const OPEN = "Open or close the game overlayShift`";

test.each<[CallPrefs["inputMode"], OverlayInfo | null, lines: string[]]>([
  ["ptt", null, [TALK]],
  ["ptt", overlayInfo(), [TALK, OPEN, "Mute in a call (in game)ShiftM"]],
  ["open", overlayInfo({ muteKey: null }), [OPEN]],
  ["open", overlayInfo({ enabled: false }), []],
  ["open", { ...overlayInfo(), supported: false }, []],
])("with the input mode %s and the overlay %j it lists %j", async (inputMode, info, lines) => {
  setCallPrefs({ inputMode });
  host.answers("overlay.info", info);
  render(<ShortcutSheet onClose={() => {}} />);
  await settle();
  const section = screen.queryByRole("heading", { name: "Calls and games" })?.parentElement;
  const listed = [...(section?.querySelectorAll("dl > div") ?? [])];
  expect(listed.map(({ textContent }) => textContent)).toEqual(lines);
  expect(screen.queryByText(/^Push to talk can be turned on/) !== null).toBe(inputMode === "open");
});
