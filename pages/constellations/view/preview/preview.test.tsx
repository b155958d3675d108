/*
 * Opens a page with a real LIVE mark and the preview, and plays through how a look opens, stays
 * and ends. Fake timers let the tests stop just before and just at the delays of the peek store.
 * The module that fetches the picture is replaced, so that a test decides when and how the room
 * ends.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { aConstellation, aNebula } from "../../../../tests/constellationRecords";
import { openIn, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { press, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend } from "../../../../tests/records";
import { useConstellations } from "../../basics/details";
import { VoiceFaces } from "../voice/VoiceFaces";
import { LivePreview } from "./LivePreview";

/**
 * vi.mock is lifted above the imports, so what its factory uses must be hoisted with it. `end`
 * does nothing until previewScreen has been called, which puts in one that settles that call.
 */
const room = vi.hoisted(() => ({ end: (_: "closed" | "failed") => {} }));
vi.mock("../../../calls/basics/media/screen/previewScreen", () => ({
  previewScreen: (_pass: object, _id: string, _left: object, onChange: (picture: null) => void) =>
    new Promise<void>((close, fail) => {
      room.end = (how) => {
        // A rejection ends in the hook's catch. A normal end first reports that there is no
        // picture and then resolves.
        if (how === "failed") return fail(new Error("No way in"));
        onChange(null);
        close();
      };
    }),
}));

const theo = aFriend();
const reeds = aNebula({ name: "Reeds", kind: "voice" });
const voice = {
  ...{ nebulaId: reeds.id, callId: "a call", live: true, muted: [] },
  userIds: [theo.id],
  sharing: [theo.id],
};
const constellation = aConstellation({ nebulas: [reeds], voice: [voice] });
const MARK = "Preview Theo's screen";

const mark = () => screen.getByRole("button", { name: MARK });
/**
 * Gives null when there is no card, where `mark` and `said` would throw.
 */
const card = () => screen.queryByRole("dialog", { name: "Theo is sharing their screen" });
/**
 * The status is there only while no picture plays.
 */
const said = () => screen.getByRole("status").textContent;

beforeEach(async () => {
  vi.useFakeTimers();
  signIn();
  await openIn(
    <>
      <button type="button">Before</button>
      <VoiceFaces voice={voice} people={[theo]} />
      <LivePreview />
    </>,
    constellation,
  );
  host.holds("constellations.request");
});

test("a look at a screen goes with the pointer and with the focus", async () => {
  fireEvent.pointerEnter(mark());
  // The delay is 300 ms: at 299 nothing shows, and one more opens it.
  await wait(299);
  expect(card()).toBeNull();
  await wait(1);
  expect(card()).not.toBeNull();
  fireEvent.pointerLeave(mark());
  await wait(250);
  expect(card()).toBeNull();

  const before = screen.getByRole("button", { name: "Before" });
  // The mark ignores a focus that comes from nowhere, so another element has to hold it first.
  before.focus();
  mark().focus();
  await wait(300);
  // The mark's blur has started the 250 ms check, which finds the focus in the card and leaves it
  // open.
  screen.getByRole("button", { name: "Join and watch" }).focus();
  await wait(250);
  expect(card()).not.toBeNull();
  before.focus();
  await wait(250);
  expect(card()).toBeNull();
});

test("one that was pressed for stays, until a second press or the end of the screen", async () => {
  await press(MARK);
  fireEvent.pointerLeave(mark());
  await wait(1000);
  // A kept look outlasts the check, and the press has brought the focus inside.
  expect(card()?.contains(document.activeElement)).toBe(true);
  await settle(() => fireEvent.click(mark()));
  expect(card()).toBeNull();
  // The focus comes back to the mark, which opens nothing.
  await wait(1000);
  expect(card()).toBeNull();

  await settle(() => fireEvent.click(mark()));
  await tellConstellation({ ...constellation, voice: [{ ...voice, sharing: [] }] });
  expect(card()).toBeNull();
  // Sharing again must not bring the card back: the peek was cleared, not just hidden.
  await tellConstellation(constellation);
  // The size shows that the constellation is still held, so the card isn't missing for want of it.
  expect([card(), useConstellations.getState().size]).toEqual([null, 1]);
});

test.each([
  ["closed", "The preview ended. Join to keep watching."],
  ["failed", "Can't show a preview right now."],
] as const)("a room that has %s is told", async (how, text) => {
  const pass = { url: "ws://localhost:7880", token: "t", lastsMs: 1000 };
  host.answers("constellations.request", ok(pass));
  await press(MARK);
  expect(said()).toBe("Connecting…");
  // previewScreen is called only after its module has loaded; before that, `room.end` would not
  // reach this look.
  await settle(() => vi.dynamicImportSettled());
  await settle(() => room.end(how));
  expect(said()).toBe(text);
});
