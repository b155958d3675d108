/*
 * Uses the emoji page as a person would, with `host` answering in place of the server. `open`
 * brings up the page with a listing; the tests then press and type, and compare the calls that
 * went out with what is shown. The last two hold answers back, so that a second press or change
 * arrives while the first is still under way.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { until } from "../../../../tests/until";
import type { EmojiListing, ListedEmoji } from "../../../foundation/emoji/custom/api";
import { useToast } from "../../../foundation/toast";

beforeEach(() => void signIn());

/**
 * May be used everywhere unless a test says otherwise, so "here only" shows just where it was
 * asked for or changed.
 */
const anEmoji = (changes: Partial<ListedEmoji> = {}): ListedEmoji => ({
  id: "owl",
  name: "owl",
  outside: true,
  animated: false,
  createdBy: { displayName: "Suki Tanaka" },
  ...changes,
});

/**
 * `changes` replaces whole fields of the listing. The answer has to be set before the connection
 * is reported, and the wait for "Loading…" to go keeps the tests from pressing on a page that has
 * no list yet.
 */
async function open(changes: Partial<EmojiListing> = {}): Promise<void> {
  await openSettingsAt("emoji");
  const limits = { emoji: 2, stickers: 1 };
  const listing = { emoji: [anEmoji()], stickers: [], limits, canManage: true, ...changes };
  host.answers("constellations.request", ok(listing));
  await host.sends({ type: "connection", connected: true });
  await until(() => expect(isShown("Loading…")).toBe(false));
}

/**
 * Only name, size and type matter; the bytes are all zero. The type stays a GIF unless given,
 * whatever the ending of the name says.
 */
const pick = (name: string, size: number, type = "image/gif") =>
  settle(() => {
    const input = document.querySelector("input[type=file]");
    const file = new File([new Uint8Array(size)], name, { type });
    // Without a file field nothing is picked, and the expectation after it fails instead of this
    // helper.
    if (input) fireEvent.change(input, { target: { files: [file] } });
  });

test("members see what there is, and those who may change it do", async () => {
  await open({ canManage: false, emoji: [anEmoji({ animated: true, outside: false })] });
  expect([isShown("GIF · by Suki · here only"), screen.queryByText("Rename")]).toEqual([
    true,
    null,
  ]);
  expect(isShown(/People with “Manage emoji & stickers” can add more\.$/)).toBe(true);
});

test("a file that won't do is refused, and a name goes out as messages can hold it", async () => {
  await open();
  // 512 × 1024 + 1 = 524 289 bytes, a single one over the limit.
  await pick("big.gif", 512 * 1024 + 1);
  expect(useToast.getState().toast).toBe("Emoji can be up to 512 KB.");
  // No name is taken from this file: the field holds just its two colons, and nothing can be added
  // until somebody types one.
  await pick("x.png", 3);
  await until(() => expect(field("NAME").value).toBe("::"));
  expect(button("Add emoji").disabled).toBe(true);
  await type("NAME", ":Party Owl:");
  // The last colon can't be deleted: the letter before it is.
  await type("NAME", ":Party Owl");
  expect(field("NAME").value).toBe(":Party Ow:");
  await press("Add emoji");
  // The fourth argument holds what was chosen. ":Party Ow:" has lost its colons and capitals, and
  // its blank has become an underscore.
  expect(host.calls("constellations.addEmoji").at(-1)?.[3]).toEqual({
    kind: "emoji",
    name: "party_ow",
    outside: true,
    cutout: false,
  });
  expect(button("Add emoji").disabled).toBe(false);
});

test("what has been removed stays away, whatever an older answer says", async () => {
  await open();
  // Keeps the answer back until `removed` is called, so the second press meets a removal that is
  // still under way and must not send another DELETE.
  const removed = host.holds("constellations.request");
  await press("Remove owl");
  await press("Remove owl");
  const calls = host.calls("constellations.request").filter(([method]) => method === "DELETE");
  expect(calls).toHaveLength(1);
  // Whatever is asked after the removal gets no answer, so the empty list below comes from the
  // removal itself and not from a fresh listing.
  host.holds("constellations.request");
  await removed(ok(null));
  expect(isShown(/^No emoji yet\./)).toBe(true);
});

test("a new name that is typed while another change is under way goes out after it", async () => {
  await open();
  // Two answers are held one by one: `moved` for the press on "Only allow owl here", `renamed` for
  // the name typed meanwhile.
  const moved = host.holds("constellations.request");
  await press("Only allow owl here");
  await press("Rename owl");
  await type("New name", "Night Owl");
  const renamed = host.holds("constellations.request");
  await settle(() => void fireEvent.submit(field("New name")));
  // Only now may the rename go out. The calls are compared in order and each carries just its own
  // key.
  await moved(ok(null));
  expect(host.calls("constellations.request").filter(([method]) => method === "PATCH")).toEqual([
    ["PATCH", expect.stringMatching(/owl$/), { outside: false }],
    ["PATCH", expect.stringMatching(/owl$/), { name: "night_owl" }],
  ]);
  await renamed(ok(null));
  // Both changes have to show: the rename, answered last, must not bring back the `outside` from
  // before the move.
  expect([isShown(":night_owl:"), isShown("by Suki · here only")]).toEqual([true, true]);
});
