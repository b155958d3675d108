/*
 * Tests AutoMod from the pure text functions up to the whole settings page. The page tests run
 * against a fake host: `open` sets its answer and goes to the page, `host.holds` keeps a request
 * waiting until the test answers it, and `sent` gives the bodies of the changes. That makes it
 * possible to look at the page both before and after the server has replied.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type {
  AutoModLogEntry,
  AutoModState,
} from "../../../../bridge/records/constellations/AutoMod";
import { aNebula } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, flip, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../../tests/records";
import { useToast } from "../../../foundation/toast";
import { loadAhead } from "../../../foundation/useLoaded";
import { PAGES } from "../pageList";
import { cleanBlockedWord } from "./choices";
import { lineOf, undoneText } from "./logTexts";

/**
 * The cast holds only as long as `PAGES` has an entry "automod" with a `load`.
 */
const load = PAGES.find(({ id }) => id === "automod")?.load as NonNullable<
  (typeof PAGES)[number]["load"]
>;

/**
 * A fixed moment, handed to `lineOf` as its `now`, so that the minutes don't depend on the clock.
 */
const NOW = Date.parse("2025-03-03T12:00:00.000Z");
const { id: nebulaId, name } = aNebula();

/**
 * `details` is taken out first and merged field by field, so a test names only the details that
 * matter to it and the rest stay null.
 */
const anEntry = ({ details, ...changes }: Partial<AutoModLogEntry> = {}): AutoModLogEntry => ({
  id: "entry",
  action: "automod_hidden",
  target: aFriend(),
  createdAt: new Date(NOW).toISOString(),
  canUndo: true,
  undone: null,
  ...changes,
  details: {
    nebulaName: null,
    word: null,
    rule: null,
    until: null,
    preview: null,
    heldId: "held",
    ...details,
  },
});

/**
 * Later tests lean on these values: "newt" is on the list while blocking is off, and another
 * nebula has a slow mode that must survive a change.
 */
const aState = (
  settings: Partial<AutoModState["settings"]> = {},
  changes: Partial<AutoModState> = {},
): AutoModState => ({
  settings: {
    wordsOn: false,
    words: ["newt"],
    linkGuardOn: false,
    slowModeOn: true,
    slowMode: { other: 5 },
    newMemberWaitMinutes: 0,
    ...settings,
  },
  canEdit: true,
  nebulas: [{ id: nebulaId, name }],
  log: [anEntry()],
  ...changes,
});

// Full-width letters become plain ones through NFKC. A star is no letter, so "a*" counts one and
// is refused. The length is taken after trimming, so 40 letters and a space still pass while 41
// letters don't.
test.each([
  ["  Free   SPOONS ", "free spoons"],
  ["ｆｒｏｇ*", "frog*"],
  ["a*", null],
  ["*", null],
  ["", null],
  ["a".repeat(41), null],
  [`${"a".repeat(40)} `, "a".repeat(40)],
])("%j is blocked as %j", (typed, word) => {
  expect(cleanBlockedWord(typed)).toBe(word);
});

const until = (seconds: number) => ({ until: new Date(NOW + seconds * 1000).toISOString() });
const waits = (seconds: number, changes = {}) =>
  anEntry({ action: "automod_wait", details: until(seconds) as never, ...changes });

// Minutes are rounded up: 30 seconds read as 1 minute and 90 seconds as 2. A moment that has
// passed reads as "now".
test.each([
  [anEntry(), 'From @{who} · blocked word ""'],
  [
    anEntry({ target: null, details: { nebulaName: "pond", word: "newt" } as never }),
    'From someone in #pond · blocked word "newt"',
  ],
  [
    anEntry({ action: "automod_links", details: { rule: "repeat", nebulaName: "pond" } as never }),
    "Same link in 3 nebulas from @{who} in #pond",
  ],
  [anEntry({ action: "automod_links" }), "Lots of links at once from @{who}"],
  [waits(30), "{name} can post in 1 minute (new members wait)"],
  [waits(90), "{name} can post in 2 minutes (new members wait)"],
  [waits(-1, { target: null }), "Someone can post now (new members wait)"],
])("an entry of the log reads %#", (entry, line) => {
  const { username, displayName } = aFriend();
  const [first = ""] = displayName.split(" ");
  expect(lineOf(entry, NOW)).toBe(line.replace("{who}", username).replace("{name}", first));
});

// An entry can be undone with nobody named, which differs from not being undone at all: `by: null`
// still gives a text.
test("who has taken something back is named", () => {
  const by = (user: AutoModLogEntry["target"], action: AutoModLogEntry["action"]) =>
    undoneText(anEntry({ action, undone: { by: user } }), aUser().id);
  expect([
    by(aUser(), "automod_hidden"),
    by(null, "automod_links"),
    by(aUser(), "automod_wait"),
  ]).toEqual(["Restored by you", "Restored by a moderator", "Let in early by you"]);
});

const FIELD = "A word or phrase to block";
const OFFLINE = { ok: false, error: "unreachable", message: "No line." } as const;

const isOn = (label: string) =>
  screen.getByRole<HTMLInputElement>("switch", { name: label }).checked;
/**
 * Leaves out the GET that loads the page and the POST of an undo.
 */
const sent = () =>
  host
    .calls("constellations.request")
    .flatMap(([method, , body]) => (method === "PUT" ? [body] : []));

/**
 * Opens the settings at another page first, so that the answer is in place before pressing
 * "AutoMod" asks for the state.
 */
async function open(state = aState()) {
  await loadAhead(load);
  await openSettingsAt("delete");
  host.answers("constellations.request", ok(state));
  await press("AutoMod");
}

beforeEach(() => void signIn());

test("a page that can't be loaded says so each time that it is opened", async () => {
  await loadAhead(load);
  await openSettingsAt("delete");
  host.answers("constellations.request", OFFLINE);
  for (const page of ["AutoMod", "Overview", "AutoMod"]) {
    // The toast lives in a store outside the page. Without clearing it, the message of the first
    // visit would still be there when "Overview" is checked.
    useToast.setState({ toast: null });
    await press(page);
    expect(useToast.getState().toast).toBe(page === "AutoMod" ? OFFLINE.message : null);
  }
});

test("a word turns blocking on, the next can follow at once, and a refused one comes back", async () => {
  await open();
  await press("+ Add a word");
  expect(document.activeElement).toBe(field(FIELD));
  // The second text would be refused as well, but it is only typed and not added: typing alone has
  // to clear the error.
  for (const [typed, problems] of [
    ["f*", 1],
    ["f* ", 0],
  ] as const) {
    await type(FIELD, typed);
    if (problems) await press("Add");
    expect(alerts()).toHaveLength(problems);
  }
  await type(FIELD, " NEWT");
  await press("Add");
  expect([field(FIELD).value, sent()]).toEqual(["", []]);

  await type(FIELD, "Frog ");
  // While this answer is held back, "frog" and the switch can only come from what is shown ahead
  // of the server.
  const answer = host.holds("constellations.request");
  await press("Add");
  expect([isOn("Blocked words"), isShown("frog"), field(FIELD).value]).toEqual([true, true, ""]);
  await type(FIELD, "toad");
  await press("Add");
  // Set up before "frog" is answered, because changes go one after the other and the request for
  // "toad" leaves only then.
  const refuse = host.holds("constellations.request");
  await answer(ok(aState({ wordsOn: true, words: ["newt", "frog"] })));
  await refuse(OFFLINE);
  // The second body holds "frog" too, since it is built on the state that the first answer
  // brought. The refusal then puts "toad" back into the field and leaves "frog" on the list.
  expect([field(FIELD).value, isShown("frog"), isShown("toad"), sent()]).toEqual([
    "toad",
    true,
    false,
    [
      { words: ["newt", "frog"], wordsOn: true },
      { words: ["newt", "frog", "toad"], wordsOn: true },
    ],
  ]);

  // The field still holds "toad" here, so Escape closes the form even when something is written.
  await settle(() => fireEvent.keyDown(field(FIELD), { key: "Escape" }));
  expect([screen.queryByLabelText(FIELD), document.activeElement]).toEqual([
    null,
    button("+ Add a word"),
  ]);
});

test("a refused change goes back at once, and takes no other with it", async () => {
  await open();
  const refuse = host.holds("constellations.request");
  await flip("Link-spam guard");
  await flip("New members wait");
  expect([isOn("Link-spam guard"), isOn("New members wait")]).toEqual([true, true]);
  // The second change is still waiting its turn, so its answer has to be held before the first one
  // is refused.
  const answer = host.holds("constellations.request");
  await refuse(OFFLINE);
  // Only the refused switch goes back. The wait stays on although it has no answer yet.
  expect([isOn("Link-spam guard"), isOn("New members wait")]).toEqual([false, true]);
  expect(useToast.getState().toast).toBe("No line.");
  await answer(ok(aState({ newMemberWaitMinutes: 10 })));
  expect([isOn("New members wait"), sent()]).toEqual([
    true,
    [{ linkGuardOn: true }, { newMemberWaitMinutes: 10 }],
  ]);
});

test("one nebula is slowed down beside the others", async () => {
  await open();
  // The host answers the first change with a state in which this nebula has no slow mode, so "Off"
  // is chosen already when it is clicked and sends nothing.
  for (const choice of ["30 s", "Off"]) await settle(() => fireEvent.click(field(choice)));
  expect(sent()).toEqual([{ slowMode: { other: 5, [nebulaId]: 30 } }]);
});

test("who may not edit sees everything, and can undo", async () => {
  await open(aState({}, { canEdit: false }));
  // The state has a wait of 0 minutes, so the "10 minutes" found here are the usual length that is
  // shown while the wait is off.
  expect([
    screen.queryByRole("button", { name: /Remove|Add a word/ }),
    isShown("newt"),
    isShown("10 minutes"),
    screen.getByRole("switch", { name: "Slow mode" }).closest("fieldset")?.disabled,
  ]).toEqual([null, true, true, true]);
  await press("Undo");
  expect(host.calls("constellations.request").at(-1)?.[1]).toMatch(
    /\/automod\/held\/held\/release$/,
  );
});
