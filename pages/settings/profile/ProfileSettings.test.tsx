import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { BoardSourceTile } from "../../../bridge/records/Board";
import type { Profile } from "../../../bridge/records/Profile";
import { aConstellationCard } from "../../../tests/constellationRecords";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { button, drag, field, press, said, type, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { until } from "../../../tests/until";
import { useCards } from "../../constellations/basics/lists/lists";
import { PACE_MS } from "../../foundation/answers/paced";
import { session } from "../../foundation/answers/session";
import { useToast } from "../../foundation/toast";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { useMyProfile } from "./myProfile";
import { ProfileSettings } from "./ProfileSettings";

const me = aUser({ avatarVersion: "old" });
const note = (text: string): BoardSourceTile => ({ kind: "note", text });

const aProfile = (changes: Partial<Profile> = {}): Profile => ({
  ...me,
  pronouns: "she/her",
  bio: "Night walks.",
  joinedAt: null,
  presence: null,
  header: { version: "hills", focus: 30 },
  boardSource: [note("One"), { kind: "into", tags: ["tea"] }, { kind: "playing" }],
  privacy: { board: "friends", activity: "only_me", mutuals: "everyone" },
  ...changes,
});

const onDirtyChange = vi.fn();
const isDirty = () => onDirtyChange.mock.lastCall?.[0];

const SENT = [
  "profile.setPhoto",
  "profile.removePhoto",
  "status.set",
  "profile.setHeader",
  "profile.removeHeader",
  "profile.update",
] as const;

/** Without the bytes of pictures. */
const sent = () =>
  SENT.flatMap((path) =>
    host.calls(path).map((args) => [path, ...args.filter((arg) => !(arg instanceof ArrayBuffer))]),
  );

const show = () => settle(() => render(<ProfileSettings me={me} onDirtyChange={onDirtyChange} />));

async function open(profile: Partial<Profile> = {}) {
  const session = signIn(me);
  host.answers("profile.getMine", ok(aProfile(profile)));
  host.answers("profile.update", ok(aProfile(profile)));
  host.answers("profile.setHeader", ok(null));
  await show();
  return session;
}

const chooseStatus = (name: string) =>
  settle(() => fireEvent.click(screen.getByRole("radio", { name })));
const showActivityToAll = () =>
  settle(() => fireEvent.change(field("Activity"), { target: { selectedIndex: 0 } }));

async function pick(inputAt: number, kind: string): Promise<void> {
  const input = document.querySelectorAll('input[type="file"]')[inputAt] as HTMLInputElement;
  const file = new File([new Uint8Array(3)], "picture", { type: kind });
  await settle(() => fireEvent.change(input, { target: { files: [file] } }));
}

async function pickHeader(): Promise<void> {
  await pick(0, "image/png");
  await until(() => expect(document.querySelector('img[src^="data:image/png"]')).toBeTruthy());
}

async function pickPhoto(): Promise<void> {
  await pick(1, "image/gif");
  fireEvent.click(await screen.findByRole("button", { name: "Use whole GIF" }));
  await screen.findByRole("button", { name: "Adjust" });
}

beforeEach(() => {
  vi.clearAllMocks();
  // Of a picture that nobody draws.
  for (const side of ["naturalWidth", "naturalHeight"] as const) {
    vi.spyOn(HTMLImageElement.prototype, side, "get").mockReturnValue(1);
  }
});

test.each<[string, Partial<Profile>, () => unknown, unknown[]]>([
  [
    "a status alone also tells where the picture sits",
    {},
    () => chooseStatus("Away"),
    [
      ["status.set", { status: "away" }],
      ["profile.update", { headerFocus: 30 }],
    ],
  ],
  [
    "without a picture there is nothing more to tell",
    { header: null },
    () => type("Status message", " Tea "),
    [["status.set", { statusText: "Tea" }]],
  ],
  [
    "what is emptied is none",
    { header: null },
    async () => {
      await type("About me 12 / 190", "  ");
      await press("she/her");
    },
    [["profile.update", { bio: null, pronouns: null }]],
  ],
  [
    "a picture that goes takes its place with it",
    {},
    () => press("Use the night sky"),
    [["profile.removeHeader"]],
  ],
  [
    "one choice of who sees what leaves the others",
    { header: null },
    showActivityToAll,
    [
      [
        "profile.update",
        { privacy: { board: "friends", activity: "everyone", mutuals: "everyone" } },
      ],
    ],
  ],
])("saving: %s", async (_, profile, edit, expected) => {
  await open(profile);
  expect([isDirty(), button("Save").disabled]).toEqual([false, true]);
  host.answers("profile.removeHeader", ok(null));
  host.answers("status.set", ok(null));
  await edit();
  expect(isDirty()).toBe(true);
  await press("Save");
  expect(sent()).toEqual(expected);
  expect(button("Saved").disabled).toBe(true);
});

test.each([
  ["profile.setPhoto", []],
  ["status.set", ["profile.setPhoto"]],
  ["profile.setHeader", ["profile.setPhoto", "status.set"]],
  ["profile.update", ["profile.setPhoto", "status.set", "profile.setHeader"]],
] as const)(
  "a save ends where %s is refused, and the next goes on from there",
  async (refused, done) => {
    const { onUserChange } = await open();
    host.answers("profile.setPhoto", ok({ avatarVersion: "new" }));
    host.answers("status.set", ok({ status: "away", statusText: null }));
    host.answers(refused, NOT_REACHED);
    await pickPhoto();
    await pickHeader();
    await chooseStatus("Away");
    await type("Display name", "Wren");

    await press("Save");
    expect(sent().map(([path]) => path)).toEqual([...done, refused]);
    expect([said("alert"), isDirty()]).toEqual([NOT_REACHED.message, true]);
    const isPhotoSaved = refused !== "profile.setPhoto";
    expect(onUserChange.mock.calls).toEqual(isPhotoSaved ? [[{ avatarVersion: "new" }]] : []);
    expect(screen.queryByRole("button", { name: "Adjust" }) === null).toBe(isPhotoSaved);

    host.answers("profile.setPhoto", ok({ avatarVersion: "new" }));
    host.answers("status.set", ok({ status: "away", statusText: null }));
    host.answers("profile.setHeader", ok(null));
    host.answers("profile.update", ok(aProfile({ displayName: "Wren" })));
    await press("Save");
    const times = (path: (typeof SENT)[number]) => host.calls(path).length;
    expect([times("profile.setPhoto"), times("status.set")]).toEqual([
      isPhotoSaved ? 1 : 2,
      refused === "status.set" ? 2 : 1,
    ]);
    expect(host.calls("profile.update").at(-1)).toEqual([{ displayName: "Wren", headerFocus: 50 }]);
    expect([said("alert"), isDirty()]).toEqual([undefined, false]);
  },
);

test("what is typed and chosen while answers are out stays", async () => {
  signIn(me);
  const load = host.holds("profile.getMine");
  await show();
  await type("Pronouns", "they/them");
  await showActivityToAll();
  expect([isDirty(), button("+ Add to your board").disabled]).toEqual([false, true]);
  await load(ok(aProfile()));
  const texts = () =>
    ["Display name", "Pronouns", "Activity", "Your board"].map((each) => field(each).value);
  expect(texts()).toEqual([me.displayName, "they/them", "everyone", "friends"]);

  const answer = host.holds("profile.update");
  await press("Save");
  await type("Pronouns", "she/they");
  await type("Display name", " ");
  await answer(ok(aProfile({ pronouns: "they/them", bio: "From my phone." })));
  expect(texts()).toEqual([" ", "she/they", "only_me", "friends"]);
  expect([screen.getByLabelText<HTMLTextAreaElement>(/^About me/).value, isDirty()]).toEqual([
    "From my phone.",
    true,
  ]);

  await press("Save");
  expect([said("alert"), host.calls("profile.update").length]).toEqual([
    "Enter a display name.",
    1,
  ]);
});

test("a profile that has not loaded can't be saved, and is asked for again", async () => {
  vi.useFakeTimers();
  signIn(me);
  host.answers("profile.getMine", NOT_REACHED);
  await show();
  await type("Pronouns", "they/them");
  expect([said("alert"), button("Save").disabled]).toEqual([NOT_REACHED.message, true]);
  host.answers("profile.getMine", ok(aProfile()));
  await wait(2500);
  expect([said("alert"), button("Save").disabled]).toEqual([undefined, false]);
});

test("a reload that fails is made up for, and tells nobody", async () => {
  vi.useFakeTimers();
  await open();
  host.answers("profile.getMine", NOT_REACHED);
  await host.sends({ type: "profile:changed", userId: me.id });
  await wait(PACE_MS);
  host.answers("profile.getMine", ok(aProfile({ pronouns: "they/them" })));
  const seen = [said("alert"), field("Pronouns").value];
  await wait(2500);
  expect([...seen, field("Pronouns").value]).toEqual([undefined, "she/her", "they/them"]);
});

test.each([
  ["profile.setPhoto", { avatarVersion: "phone's" }],
  ["profile.update", { displayName: "Phone" }],
] as const)("a late answer of %s takes back nothing newer from my phone", async (path, newer) => {
  const { onUserChange } = await open();
  if (path === "profile.setPhoto") await pickPhoto();
  else await type("Pronouns", "they/them");
  const mine = session();
  host.answers("profile.update", NOT_REACHED);
  const answer = host.holds(path);
  await press("Save");
  if (mine) mine.user = { ...mine.user, ...newer };
  await answer(ok(aProfile({ avatarVersion: "mine" })));
  expect(onUserChange).not.toHaveBeenCalled();
});

test("a photo picked while another goes up is saved next", async () => {
  await open();
  const answer = host.holds("profile.setPhoto");
  await pickPhoto();
  await press("Save");
  await press("Remove");
  await answer(ok({ avatarVersion: "new" }));
  host.answers("profile.removePhoto", ok(null));
  await press("Save");
  expect(sent().map(([path]) => path)).toEqual([
    "profile.setPhoto",
    "profile.removePhoto",
    "profile.update",
    "profile.update",
  ]);
});

test("a first picture that is taken back while it goes up is removed next", async () => {
  await open({ header: null });
  const answer = host.holds("profile.setHeader");
  await pickHeader();
  await press("Save");
  await press("Use the night sky");
  host.answers("profile.update", ok(aProfile()));
  await answer(ok(null));
  expect([screen.queryByText("Use the night sky"), isDirty()]).toEqual([null, true]);
  host.answers("profile.removeHeader", ok(null));
  await press("Save");
  expect(host.calls("profile.removeHeader").length).toBe(1);
});

test("a save goes on when one leaves, which risks only what was changed since", async () => {
  await open();
  const answer = host.holds("profile.setPhoto");
  await pickPhoto();
  await type("Display name", "Wren");
  await press("Save");
  const risks = [isDirty()];
  await type("Pronouns", "they/them");
  risks.push(isDirty());
  expect(risks).toEqual([false, true]);

  cleanup();
  await show();
  const texts = () => [field("Display name").value, field("Pronouns").value];
  expect([...texts(), isDirty()], "what is being saved").toEqual(["Wren", "she/her", false]);
  await type("Display name", "Alder");
  expect(button("Saving…").disabled, "two saves never run side by side").toBe(true);
  host.answers("profile.update", NOT_REACHED);
  await answer(ok({ avatarVersion: "new" }));
  expect(host.calls("profile.update")).toEqual([[{ displayName: "Wren", headerFocus: 30 }]]);
  expect([said("alert"), useToast.getState().toast, ...texts()]).toEqual([
    NOT_REACHED.message,
    null,
    "Alder",
    "she/her",
  ]);
});

test("what takes a save back while that is out is at risk too", async () => {
  await open();
  const answer = host.holds("profile.update");
  await type("Display name", "Wren");
  await press("Save");
  const risks = [];
  for (const name of [me.displayName, "Wren"]) {
    await type("Display name", name);
    risks.push(isDirty());
  }
  expect(risks).toEqual([true, false]);
  await answer(ok(aProfile({ displayName: "Wren" })));
});

/** Leaves while the photo goes up, which is refused afterwards. */
async function loseSave(beforeAnswer?: () => unknown): Promise<void> {
  await open();
  const answer = host.holds("profile.setPhoto");
  await pickPhoto();
  await type("Display name", "Wren");
  await press("Save");
  cleanup();
  beforeAnswer?.();
  await answer(NOT_REACHED);
}

test("what is refused after its person has left is there again, until they give it up", async () => {
  await loseSave();
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
  host.answers("profile.getMine", ok(aProfile({ pronouns: "they/them" })));
  await show();
  const seen = () => [field("Display name").value, field("Pronouns").value, said("alert")];
  expect([...seen(), isDirty()]).toEqual(["Wren", "they/them", NOT_REACHED.message, true]);
  await press("Adjust");
  screen.getByRole("dialog", { name: "Position your photo" });

  cleanup();
  await show();
  expect([...seen(), isDirty()]).toEqual([me.displayName, "they/them", undefined, false]);
});

test("the next person finds nothing of a save that was refused to the last", async () => {
  await loseSave(() => signIn(aUser({ id: "noor" })));
  await show();
  expect([useToast.getState().toast, field("Display name").value]).toEqual([null, me.displayName]);
});

test("a status that nobody touches follows what my phone sets", async () => {
  await open();
  await type("Status message", "Tea");
  await settle(() => useMyAccount.setState({ myStatus: { status: "dnd", statusText: "Busy" } }));
  host.answers("status.set", ok({ status: "dnd", statusText: "Tea" }));
  await press("Save");
  expect(host.calls("status.set")).toEqual([[{ statusText: "Tea" }]]);
  await settle(() => useMyAccount.setState({ myStatus: { status: "online", statusText: null } }));
  expect([field("Status message").value, isDirty()]).toEqual(["", false]);

  await chooseStatus("Away");
  await chooseStatus("Online");
  await settle(() => useMyAccount.setState({ myStatus: { status: "dnd", statusText: null } }));
  expect(
    [screen.getByRole<HTMLInputElement>("radio", { name: "Do Not Disturb" }).checked, isDirty()],
    "with nothing changed in the end",
  ).toEqual([true, false]);
});

test("the header moves by keys and by hand, within its edges", async () => {
  await open({ header: { version: "hills", focus: 92 } });
  const frame = screen.getByRole("slider", { name: "Header position" });
  const focus = () => frame.getAttribute("aria-valuenow");
  vi.spyOn(frame, "getBoundingClientRect").mockReturnValue(new DOMRect(0, 0, 360, 120));
  const seen: unknown[] = [];
  for (const key of ["ArrowDown", "ArrowDown", "ArrowUp", "Home"]) {
    await settle(() => fireEvent.keyDown(frame, { key }));
    seen.push(focus());
  }
  frame.setPointerCapture = () => {};
  const pointer = (clientY: number) => ({ pointerId: 1, button: 0, clientX: 0, clientY });
  await settle(() => fireEvent.pointerDown(frame, pointer(10)));
  for (const y of [130, 131, 400]) {
    await settle(() => fireEvent.pointerMove(frame, pointer(y)));
    seen.push(focus());
  }
  expect(seen).toEqual(["97", "100", "95", "95", "35", "35", "0"]);

  await pickHeader();
  expect(focus()).toBe("50");
});

test("tiles change their places by keys and by hand, and go", async () => {
  await open({
    boardSource: [
      note("n".repeat(34)),
      note("n".repeat(35)),
      { kind: "into", tags: ["tea"] },
      { kind: "constellation", constellationId: "w" },
      { kind: "constellation", constellationId: "unknown" },
    ],
  });
  await settle(() => useCards.setState([aConstellationCard({ id: "w", name: "Walkers" })], true));
  const rows = () => screen.getAllByRole("listitem").filter((row) => row.hasAttribute("draggable"));
  const summaries = () => rows().map((row) => row.querySelector("p")?.textContent);
  const [whole, cut] = ["n".repeat(34), `${"n".repeat(34)}…`];
  expect(summaries()).toEqual([whole, cut, "1 thing", "Walkers", "A constellation"]);
  const shown = (text: string) => screen.queryAllByText(text).length;
  expect([shown("Walkers"), shown("A constellation")], "in the preview too").toEqual([2, 1]);

  const key = (key: string) =>
    settle(() => fireEvent.keyDown(document.activeElement ?? document.body, { key }));
  button("Move I’m into (arrow keys)").focus();
  for (const each of ["ArrowUp", "ArrowUp", "ArrowUp"]) await key(each);
  expect([summaries(), document.activeElement?.getAttribute("aria-label")]).toEqual([
    ["1 thing", whole, cut, "Walkers", "A constellation"],
    "Move I’m into (arrow keys)",
  ]);

  const [first, , third] = rows();
  if (first && third) drag(first, "below", third);
  expect(summaries()).toEqual([whole, cut, "1 thing", "Walkers", "A constellation"]);
  await press("Remove I’m into");
  expect([summaries(), isDirty()]).toEqual([[whole, cut, "Walkers", "A constellation"], true]);

  const removals = () => screen.getAllByRole("button", { name: /^Remove (Note|A const)/ });
  removals().at(-1)?.focus();
  await settle(() => fireEvent.click(document.activeElement ?? document.body));
  expect(document.activeElement, "the focus goes on").toBe(removals().at(-1));
});

test("of two equal tiles, the one that was opened changes", async () => {
  await open({ boardSource: [note("One"), note("One")] });
  await settle(() =>
    fireEvent.click(screen.getAllByRole("button", { name: "Edit" })[1] as Element),
  );
  await type("A few words", "Two");
  await press("Done");
  await press("Save");
  expect(host.calls("profile.update")).toMatchObject([[{ board: [note("One"), note("Two")] }]]);
});

test("a board put back in its order follows what my phone sets", async () => {
  await open({ boardSource: [note("One"), { kind: "playing" }] });
  for (const key of ["ArrowDown", "ArrowUp"]) {
    await settle(() => fireEvent.keyDown(button("Move Note (arrow keys)"), { key }));
  }
  await settle(() => useMyProfile.setState({ data: aProfile({ boardSource: [note("Phone")] }) }));
  expect([screen.queryAllByText("Phone").length, isDirty()]).toEqual([2, false]);
});

test("a tile being edited keeps its place when my phone moves it", async () => {
  await open({ boardSource: [note("One"), note("Two")] });
  await settle(() =>
    fireEvent.click(screen.getAllByRole("button", { name: "Edit" })[0] as Element),
  );
  const moved = aProfile({ boardSource: [note("Two"), note("New"), note("One")] });
  await settle(() => useMyProfile.setState({ data: moved }));
  await type("A few words", "First");
  await press("Done");
  await press("Save");
  expect(host.calls("profile.update")).toMatchObject([
    [{ board: [note("Two"), note("New"), note("First")] }],
  ]);
});
