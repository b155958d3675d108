/*
 * Drives the whole overview page through the settings dialog, with a fake host in place of the
 * server. `openSettingsAt` starts from a record, `tellConstellation` plays a change made by
 * somebody else, and `sent` reads back the latest request. The cases cover the two ways of saving,
 * drafts that meet foreign changes, drafts that outlive the page, refused pictures, and a reader
 * without the right to edit.
 */
import { cleanup, fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation } from "../../../../tests/constellationRecords";
import { openSettingsAt, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, flip, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { keepUnsavedWork } from "../../../foundation/answers/unsavedWork";
import { useToast } from "../../../foundation/toast";

beforeEach(() => void signIn());

/**
 * Adds the right that unlocks the fields. The last test uses the plain record instead, to see the
 * page without it.
 */
const me = { ...aConstellation().me, permissions: ["manageConstellation"] };
/**
 * `changes` is spread last, so a test can override any of the defaults, `me` included.
 */
const pond = (changes: Partial<ConstellationDetail> = {}) =>
  aConstellation({ me, description: "Newts, mostly", tags: ["newts"], type: "other", ...changes });

/** What the newest request has changed. */
const sent = () => {
  // The second argument of the call is skipped. With no call so far, the empty array makes `sent`
  // return undefined instead of throwing.
  const [method, , changes] = host.calls("constellations.request").at(-1) ?? [];
  return method === "PATCH" ? changes : method;
};
const answers = (changes: Partial<ConstellationDetail>) =>
  host.answers("constellations.request", ok({ constellation: pond(changes) }));

// Follows one draft through a foreign change, a save that is still under way, and an edit that is
// taken back.
test("a save keeps what others have changed meanwhile, and what is typed during it", async () => {
  await openSettingsAt("overview", pond());
  expect(button("Save changes").disabled).toBe(true);
  // The trailing space is on purpose: it stays in the field while writing and is trimmed only in
  // what is sent.
  await type("Description", "Newts, always ");
  // The name hasn't been touched, so its field takes the new value, while the written description
  // stands.
  await tellConstellation(pond({ name: "Pond Patrol", visibility: "invite" }));
  expect([field("Name").value, field("Description").value]).toEqual([
    "Pond Patrol",
    "Newts, always ",
  ]);

  // Keeps the request open until `answer` is called, so that the next typing falls into the middle
  // of the save.
  const answer = host.holds("constellations.request");
  await press("Save changes");
  // All five fields go out, not just the edited one. The name and the visibility are the other
  // person's, and kind and tags are sent although "invite" hides them.
  expect(sent()).toEqual({
    name: "Pond Patrol",
    description: "Newts, always",
    visibility: "invite",
    type: "other",
    tags: ["newts"],
  });
  // Comes after the request has left, so it must survive the answer, which still says "Pond
  // Patrol".
  await type("Name", "Toad Patrol");
  const saved = pond({ name: "Pond Patrol", description: "Newts, always", visibility: "invite" });
  await answer(ok({ constellation: saved }));
  expect([field("Name").value, field("Description").value]).toEqual([
    "Toad Patrol",
    "Newts, always",
  ]);
  // "Toad Patrol" differs from the saved "Pond Patrol", so there is something left to save.
  expect(button("Save changes").disabled).toBe(false);

  // Put back as it was, the field follows again.
  await type("Name", "Pond Patrol");
  await tellConstellation(pond({ name: "Newt Patrol" }));
  expect(field("Name").value).toBe("Newt Patrol");
  // A lone space trims to nothing, which is sent as null.
  await type("Description", " ");
  await press("Save changes");
  expect(sent()).toMatchObject({ name: "Newt Patrol", description: null });
});

// The half-written name is there to show that these instant saves neither send the draft nor wipe
// it.
test("colours, accent and switches are saved by themselves, and show what the server has", async () => {
  await openSettingsAt("overview", pond({ accent: "mint" }));
  await type("Name", "Half a na");
  // Lists the pressed buttons by `aria-label`; the third one has none, hence the null.
  const pressed = () =>
    screen.getAllByRole("button", { pressed: true }).map((each) => each.getAttribute("aria-label"));
  expect(pressed()).toEqual(["Green", "Mint", null]);

  answers({ accent: null });
  await press("Rizedez gold");
  // Gold is no accent of its own: choosing it sends null.
  expect(sent()).toEqual({ accent: null });
  expect(pressed()).toEqual(["Green", "Rizedez gold", null]);
  await press("Red");
  expect(sent()).toEqual({ color: "red" });
  await flip("Celebrate milestones");
  expect(sent()).toEqual({ welcome: { milestones: false } });
  host.answers("constellations.request", { ok: false, error: "forbidden", message: "Not now." });
  await flip("Members can forward messages");
  expect(sent()).toEqual({ forwarding: false });
  expect(alerts()).toEqual(["Not now."]);
  // The refused switch is still on, because it shows the constellation's detail and that never
  // changed.
  expect(screen.getByRole("switch", { name: /forward/ })).toHaveProperty("checked", true);
  expect(field("Name").value).toBe("Half a na");
});

test("rules are written as a list, of which only the filled ones are kept", async () => {
  const rules = () => screen.queryAllByLabelText<HTMLInputElement>(/^Rule \d+$/);
  const texts = () => rules().map(({ value }) => value);
  await openSettingsAt("overview", pond({ rules: ["No nets"] }));
  await press("Add a rule");
  expect(document.activeElement).toBe(rules()[1]);
  // An empty row is dropped before comparing, so adding one doesn't count as a change.
  expect(button("Save rules").disabled).toBe(true);
  await tellConstellation(pond({ rules: ["No nets", "No jars"] }));
  // The draft held only an empty row besides the old rule, so it gives way to the new list and the
  // empty row goes with it.
  expect(texts()).toEqual(["No nets", "No jars"]);

  await press("Add a rule");
  await type("Rule 3", " Whisper ");
  // Leaves a fourth, empty row, which must be missing from the request below.
  await press("Add a rule");
  await press("Remove rule 1");
  // The focus went to the next row's button, which has become number 1 by now.
  expect(document.activeElement).toBe(button("Remove rule 1"));
  answers({ rules: ["No jars", "Whisper"] });
  await press("Save rules");
  expect(sent()).toEqual({ rules: ["No jars", "Whisper"] });
  expect(button("Saved").disabled).toBe(true);
  // After the save the draft equals what was sent, so the list follows others again.
  await tellConstellation(pond({ rules: ["No jars"] }));
  expect(texts()).toEqual(["No jars"]);
  // One rule from the server and nine added rows make ten, the limit at which the button goes
  // away.
  for (let count = 1; count < 10; count++) await press("Add a rule");
  expect(screen.queryByText("Add a rule")).toBeNull();
});

// The draft began from "No nets". Found unchanged, it comes back quietly; found as "Whisper",
// somebody else has rewritten the rule meanwhile, and a toast says so. The draft is shown in both
// cases.
test.each([
  ["No nets", false],
  ["Whisper", true],
])(
  "“No jars”, written over “No nets”, comes back over “%s” and tells of it: %s",
  async (rule, tells) => {
    await openSettingsAt("overview", pond({ rules: ["No nets"] }));
    await type("Rule 1", "No jars");
    // Must come before `cleanup`, which unmounts the page that the draft was written on.
    keepUnsavedWork();
    cleanup();
    await openSettingsAt("overview", pond({ rules: [rule] }));
    expect(field("Rule 1").value).toBe("No jars");
    expect(useToast.getState().toast !== null).toBe(tells);
  },
);

test("a picture that won't do is not sent, and one that can't go says so", async () => {
  const toast = () => useToast.getState().toast;
  // A banner has to exist, or there would be no link to remove it with.
  await openSettingsAt("overview", pond({ bannerVersion: "b1" }));
  // The page has two file inputs, the icon's first and the banner's second.
  const [, banner] = document.querySelectorAll<HTMLInputElement>('input[type="file"]');
  const pick = (file: File) =>
    settle(() => banner && fireEvent.change(banner, { target: { files: [file] } }));
  await pick(new File(["x"], "moth.bmp", { type: "image/bmp" }));
  expect(toast()).toBe("Pick a JPG, PNG, WebP or GIF picture up to 8 MB.");
  expect(host.calls("constellations.setIcon")).toEqual([]);

  host.answers("constellations.request", { ok: false, error: "forbidden", message: "It stays." });
  await press("Use the night sky instead");
  // `sent` gives the bare method for anything but a PATCH, and the server's own message ends up in
  // the toast.
  expect([sent(), toast()]).toEqual(["DELETE", "It stays."]);
});

test("whoever may not change it reads it", async () => {
  await openSettingsAt("overview", aConstellation({ rules: ["No nets"], visibility: "approval" }));
  // Looks only inside the page's own element, so that controls elsewhere in the dialog don't
  // count.
  const enabled = screen
    .getByRole("dialog")
    .querySelectorAll("[class*=page] :is(input, textarea, select, button):enabled");
  expect([...enabled]).toEqual([]);
  // The visibility appears as its label, and an empty list of tags as "None".
  for (const text of ["Public, approval needed", "None"]) screen.getByText(text);
});
