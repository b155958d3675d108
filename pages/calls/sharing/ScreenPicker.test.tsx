/*
 * Tests the dialog that picks a screen or window to share. `open` sets the host's answers for
 * sources and sound, renders the dialog and returns its mocked callbacks. The tests then check the
 * names and the focus, what is passed to `onPick`, and the note shown on a Mac without leave to
 * record.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ScreenSoundSupport, ScreenSource } from "../../../bridge/records/ScreenSource";
import { host, settle } from "../../../tests/pages/host";
import { button, press, said } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import type * as platform from "../../foundation/platform";
import { ScreenPicker } from "./ScreenPicker";

/**
 * `vi.mock` is lifted above the imports, so what its factory uses has to be hoisted along with it.
 */
const system = vi.hoisted(() => ({ isMac: false }));
vi.mock("../../foundation/platform", async (load) => ({
  ...(await load<typeof platform>()),
  // A getter is read at each access, so a test can change the platform after the module has
  // loaded.
  get isMac() {
    return system.isMac;
  },
}));

beforeEach(() => {
  // The object is shared by all tests here, and a Mac set by one would carry over to the next.
  system.isMac = false;
  signIn();
});

/**
 * The front of the id decides the kind: "screen:1:0" is a screen, "window:7:0" a window.
 */
const source = (id: string, name: string): ScreenSource => ({
  id,
  name,
  kind: id.startsWith("screen") ? "screen" : "window",
  thumbnail: "",
  icon: null,
});
const LEFT = source("screen:1:0", "DELL U2720");
const RIGHT = source("screen:2:0", "Built-in");
const NOTES = source("window:7:0", "Notes");

interface Given {
  sources?: ScreenSource[];
  support?: ScreenSoundSupport;
  soundDefault?: "on";
}

async function open({ sources = [LEFT, NOTES], support = "none", soundDefault }: Given = {}) {
  // The answers have to be there before the render, since the dialog looks for sources as soon as
  // it mounts.
  host.answers("calls.screenSources", sources);
  host.answers("calls.screenSound.support", support);
  const onPick = vi.fn();
  const onClose = vi.fn();
  render(<ScreenPicker soundDefault={soundDefault} onPick={onPick} onClose={onClose} />);
  await settle();
  return { onPick, onClose };
}

const choices = () => screen.queryAllByRole<HTMLInputElement>("radio");
/**
 * A group that isn't drawn gives an empty list, just as the cases expect.
 */
const labelsIn = (group: string) =>
  [...(screen.queryByRole("group", { name: group })?.querySelectorAll("label") ?? [])].map(
    ({ textContent }) => textContent,
  );

// One screen is called "Entire screen", while several are numbered instead of showing their own
// names.
test.each([
  [[LEFT], ["Entire screen"], []],
  [[NOTES, LEFT, RIGHT], ["Screen 1", "Screen 2"], ["Notes"]],
  [[NOTES], [], ["Notes"]],
])("screens and windows are named: case %#", async (sources, screens, windows) => {
  await open({ sources });
  expect([labelsIn("Screens"), labelsIn("Windows")]).toEqual([screens, windows]);
});

test("while it looks, and when nothing is there", async () => {
  // The question stays open until `give` is called, which lets the test see the dialog while it
  // looks.
  const give = host.holds("calls.screenSources");
  render(<ScreenPicker onPick={vi.fn()} onClose={vi.fn()} />);
  await settle();
  expect([said("status"), button("Share").disabled]).toEqual([
    "Looking for screens and windows…",
    true,
  ]);
  await give([]);
  expect([said("status"), button("Share").disabled]).toEqual([
    "Couldn't find anything to share.",
    true,
  ]);
});

test("the first is picked, and has the focus; a double click shares at once", async () => {
  const { onPick } = await open();
  expect(document.activeElement).toBe(choices()[0]);
  await press("Share");
  const [, notes] = choices();
  await settle(() => notes && fireEvent.click(notes));
  await press("Share");
  // Only a double click is fired, with no click before it, so Notes is still picked. That the
  // screen is shared shows that the row itself counts and not the pick.
  await settle(() => choices()[0]?.parentElement && fireEvent.doubleClick(choices()[0] as Element));
  expect(onPick.mock.calls.map(([id]) => id)).toEqual([LEFT.id, NOTES.id, LEFT.id]);
});

const SYSTEM = "Include sound Everything your computer plays goes too, Nimbro calls included.";
/**
 * The name has 42 characters; the label keeps 35 of them and adds an ellipsis.
 */
const LONG = source("window:8:0", "A name of forty letters, which is too long");

// The last two columns are what is sent without touching the box: first with the usual default,
// then with `soundDefault` "on".
test.each<
  [ScreenSoundSupport, ScreenSource, string | null, sound: boolean, soundFromStart: boolean]
>([
  [
    "app",
    NOTES,
    "Include Notes's sound Only this app. Nimbro, music and everything else stay out.",
    true,
    true,
  ],
  [
    "app",
    LONG,
    "Include A name of forty letters, which is t…'s sound Only this app. Nimbro, music and everything else stay out.",
    true,
    true,
  ],
  [
    "app",
    LEFT,
    "Include sound Everything your computer plays, except Nimbro (nobody hears themselves).",
    true,
    true,
  ],
  ["system", NOTES, SYSTEM, false, true],
  ["none", NOTES, null, false, false],
])("where sound can be of %s: case %#", async (support, picked, label, quietly, fromStart) => {
  const { onPick } = await open({ sources: [picked], support });
  const box = screen.queryByRole<HTMLInputElement>("checkbox");
  expect(box?.labels?.[0]?.textContent ?? null).toBe(label);
  await press("Share");
  if (box) await settle(() => fireEvent.click(box));
  await press("Share");
  // The second share follows a click on the box, so its sound is the opposite of the first.
  // Without a box both are false.
  expect(onPick.mock.calls).toEqual([
    [picked.id, quietly],
    [picked.id, box !== null && !quietly],
  ]);

  const live = await open({ sources: [picked], support, soundDefault: "on" });
  // The first dialog is still mounted, so there are two such buttons, and the last belongs to the
  // new one.
  const shares = screen.getAllByRole("button", { name: "Share" });
  await settle(() => fireEvent.click(shares.at(-1) as Element));
  expect(live.onPick).toHaveBeenCalledWith(picked.id, fromStart);
});

test.each([
  [true, "denied", true],
  [true, "granted", false],
  [false, "granted", false],
])("on a Mac: %s, with leave to record: %s", async (isMac, access, isNoted) => {
  system.isMac = isMac;
  host.answers("calls.screenAccess", access);
  await open();
  const settings = screen.queryByRole("button", { name: "Open System Settings" });
  expect(settings !== null).toBe(isNoted);
  if (settings) await press("Open System Settings");
  expect(host.calls("app.openPrivacySettings")).toEqual(isNoted ? [["screen"]] : []);
});
