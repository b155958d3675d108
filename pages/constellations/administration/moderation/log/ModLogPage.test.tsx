/*
 * Tests the whole mod log page against a host that gives prepared answers. Timers are faked, so
 * the pause in typing and the order of answers are set by hand. Most checks look at two things:
 * the questions that reached the server, read by `asked`, and the names in the list, read by
 * `shown`.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { aConstellation } from "../../../../../tests/constellationRecords";
import { openIn, tellConstellation } from "../../../../../tests/pages/constellation";
import { host, settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type, wait } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { aFriend } from "../../../../../tests/records";
import { saveTextFile } from "../../../../foundation/saveTextFile";
import { ModLogPage } from "./ModLogPage";

// The real one would save a file; here it just records what it is called with.
vi.mock("../../../../foundation/saveTextFile");

/**
 * The length of the id sets the seconds, so "bo" gets :02 and "ivy" :03, and ids must stay under
 * ten letters. Only "bo" can be undone, which leaves one Undo button to find.
 */
const entries = (...ids: string[]): ModLogEntry[] =>
  ids.map((id) => ({
    id,
    action: "timed_out",
    actor: null,
    by: "automod",
    target: { ...aFriend(), username: id },
    details: {},
    createdAt: `2025-03-07T12:00:0${id.length}.000Z`,
    canUndo: id === "bo",
  }));
/**
 * One answer serves both the list and the export, so it carries entries and CSV together.
 */
const answers = (list: ModLogEntry[], hasMore = false) =>
  host.answers("constellations.request", ok({ entries: list, hasMore, csv: "Time" }));

/**
 * Relies on usernames of small letters, as the pattern stops at anything else.
 */
const shown = () =>
  screen.queryAllByRole("listitem").map(({ textContent }) => textContent?.match(/@[a-z]+/)?.[0]);
/**
 * Keeps what follows "modlog" and an optional slash: a list gives "?filter=…", an export
 * "export?filter=…". Requests for other paths have no second part and drop out.
 */
const asked = () =>
  host.calls("constellations.request").flatMap(([, path]) => `${path}`.split(/modlog\/?/)[1] ?? []);
const choose = (label: string, at: number) =>
  settle(() => {
    const select = screen.getByLabelText<HTMLSelectElement>(label);
    select.selectedIndex = at;
    fireEvent.change(select);
  });

// The first check needs the page before its answer is there: it says it is loading, and nothing
// can be exported yet. Each test then starts with "bo" and "ivy" in the list and more to come.
beforeEach(async () => {
  signIn();
  vi.useFakeTimers();
  await openIn(<ModLogPage />, aConstellation({ name: "Café ☕ Club" }));
  expect([isShown("Loading…"), button("Export CSV").disabled]).toEqual([true, true]);
  answers(entries("bo", "ivy"), true);
  await wait(0);
});

test("words count once they have rested, choices at once, and only the newest question", async () => {
  await type("Search the mod log", "spa");
  await wait(200);
  await type("Search the mod log", "spam");
  // Holds back the answer to the question about bans, so that the one with the words can overtake
  // it.
  const give = host.holds("constellations.request");
  await choose("Which actions", 1);
  await wait(0);
  answers([]);
  await wait(300);
  await wait(0);
  // The older question is answered last. Its entry must not appear, since the words have asked
  // something newer by then.
  await give(ok({ entries: entries("late"), hasMore: false }));
  // "spa" is missing here because it rested for just 200 ms, and the choice of bans went out
  // before "spam" had rested.
  expect(asked()).toEqual([
    "?filter=all&days=30",
    "?filter=bans&days=30",
    "?filter=bans&days=30&q=spam",
  ]);
  expect([isShown("Nothing matches."), button("Export CSV").disabled]).toEqual([true, true]);
  expect(field("Search the mod log").value).toBe("spam");
});

test("whoever was chosen stays so when they are no longer listed", async () => {
  // The first three options are fixed, so index 3 is the first real moderator.
  await choose("Who did it", 3);
  await tellConstellation(aConstellation({ members: [] }));
  const { selectedOptions } = screen.getByLabelText<HTMLSelectElement>("Who did it");
  expect(selectedOptions[0]?.textContent).toBe(aFriend().displayName);
});

test("older pages join the list until something is undone", async () => {
  // "ivy" comes a second time with the older page and must still be shown once.
  answers(entries("ivy", "hazel"));
  await press("Show older");
  expect(shown()).toEqual(["@bo", "@ivy", "@hazel"]);
  // The next page is asked for by the time of the last entry shown, "ivy" at :03, with its colons
  // encoded.
  expect(asked().at(-1)).toBe("?filter=all&days=30&before=2025-03-07T12%3A00%3A03.000Z");

  // A refused undo leaves the button ready for another try.
  host.answers("constellations.request", { ok: false, error: "conflict", message: "Too late." });
  await press("Undo");
  expect(button("Undo").disabled).toBe(false);
  // After an undo that worked the list begins again from its first page: "hazel", who had come
  // with the older one, is gone.
  answers(entries("suki", "bo"));
  await press("Undo");
  expect(screen.queryByRole("button", { name: "Undo" })).toBeNull();
  await wait(0);
  expect(shown()).toEqual(["@suki", "@bo"]);
});

test("what is saved is what the server has written, under the constellation's plain name", async () => {
  await press("Export CSV");
  expect(asked().at(-1)).toBe("export?filter=all&days=30");
  // The accented letter and the cup are dropped from the file name, while the spaces on both sides
  // of the cup stay, hence two in a row.
  expect(saveTextFile).toHaveBeenCalledExactlyOnceWith("Caf  Club mod log.csv", "Time", "text/csv");
});
