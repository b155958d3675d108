/*
 * Drives the dialog as a person would, typing into its fields and pressing its buttons, then
 * checks what it hands to onDone. Answers of the server are set beforehand on the stubbed host,
 * and time stands still until a test moves it with pass. An answer has to be set before the clock
 * passes the search wait, since the request goes out then. The onDone mock is shared by the tests
 * and does not close the dialog, so one test can press Done several times and go on editing.
 */
import { fireEvent, render, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { AddTileDialog } from "./AddTileDialog";

const FIND = "Find a game";
const ADD = "Add a thing (Enter adds it)";
const onDone = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  // The search waits on a timer; with fake ones a test can stand at 299 ms and then take the last
  // step.
  vi.useFakeTimers();
  signIn();
});

/**
 * Without a tile the kind is undefined too, so the dialog begins with the choice of a kind. The
 * spread comes last, so that a test can replace the empty taken and mine.
 */
const open = (tile?: BoardSourceTile, more: Partial<Parameters<typeof AddTileDialog>[0]> = {}) =>
  settle(() =>
    render(
      <AddTileDialog
        kind={tile?.kind}
        tile={tile}
        taken={[]}
        mine={[]}
        onDone={onDone}
        onCancel={vi.fn()}
        {...more}
      />,
    ),
  );

/**
 * Played games come without a cover, so a cover in a result must stem from a search or from the
 * old tile.
 */
const played = (...names: string[]) =>
  ok({
    games: names.map((name) => ({
      key: name.toLowerCase(),
      name,
      cover: null,
      lastPlayedAt: "2025-03-03T14:00:00.000Z",
    })),
  });

/**
 * The cover keeps the case of the name while the key is lowercased: Farm gives key "farm" and
 * cover "Farm-1".
 */
const found = (...names: string[]) =>
  ok({
    available: true,
    games: names.map((name) => ({ key: name.toLowerCase(), name, cover: `${name}-1`, year: 2020 })),
  });

/**
 * Reads a row as "name: remark". A row without a remark, such as “Add “c””, has an empty last
 * part, which is filtered out so that no colon trails.
 */
const gameRows = () =>
  within(screen.getByRole("list", { name: "Games" }))
    .queryAllByRole("button")
    // The first part is the picture.
    .map(({ children: [, ...parts] }) => parts.map(({ textContent }) => textContent))
    .map((texts) => texts.filter(Boolean).join(": "));

/**
 * The request for one's own played games has no "?q=" in its path, so it adds nothing here; what
 * remains are the search texts, still encoded, in the order of asking.
 */
const searches = () =>
  host.calls("constellations.request").flatMap(([, path]) => String(path).split("?q=")[1] ?? []);

const noGames: BoardSourceTile = { kind: "games", games: [] };

test("a search waits for the typing to stop, and only the newest answer counts", async () => {
  host.answers("constellations.request", played("Chess", "Go"));
  await open(noGames);
  await type(FIND, "c");
  await pass(300);
  // One letter is below the shortest query: the full wait passes and nothing is asked, yet played
  // games are already filtered by it.
  expect([gameRows(), searches()]).toEqual([["Add “c”", "Chess: Played on Nimbro"], []]);

  // This answer is held back until answerOld is called, by which time the field says something
  // else.
  const answerOld = host.holds("constellations.request");
  await type(FIND, "Chess'");
  await pass(300);
  await type(FIND, "che");
  await answerOld(found("Late Game"));
  // The late game is not shown, and the list still waits for the newer question.
  expect(screen.getByText("Looking…")).toBeTruthy();
  await type(FIND, "chess");
  host.answers("constellations.request", found("CHESS", "Chess Club"));
  await pass(299);
  // "che" was typed over before its 300 ms were up, so it was never asked.
  expect(searches()).toEqual(["chess%27"]);
  await pass(1);
  const both = ["Chess: Played on Nimbro", "Chess Club: 2020"];
  // CHESS from the search is dropped beside the played Chess, and no “Add” row is offered for a
  // name that is already shown.
  expect([gameRows(), searches()]).toEqual([both, ["chess%27", "chess"]]);

  host.answers("constellations.request", NOT_REACHED);
  await type(FIND, "chess c");
  await pass(300);
  // A search that fails leaves the earlier finds standing. CHESS appears now because the played
  // Chess does not contain "chess c" and no longer hides it.
  expect(gameRows()).toEqual(["Add “chess c”", "CHESS: 2020", "Chess Club: 2020"]);
  await type(FIND, "c");
  expect(gameRows()).toEqual(["Add “c”", "Chess: Played on Nimbro"]);
});

test("a typed name can be picked though a played game beyond those shown bears it", async () => {
  const others = [1, 2, 3, 4, 5, 6].map((number) => `Go ${number}`);
  host.answers("constellations.request", played(...others, "Go"));
  await open(noGames);
  await type(FIND, " go ");
  // Seven played games match but six are shown. “Go” is the seventh, so the typed name is offered
  // although it has been played.
  expect(gameRows()).toEqual(["Add “go”", ...others.map((name) => `${name}: Played on Nimbro`)]);
});

test("three games at most, each once, whatever its case", async () => {
  host.answers("constellations.request", played("Chess"));
  await open({ kind: "games", games: [{ key: "old", name: "Old", cover: "old-1" }] });
  const rowOf = (name: string) =>
    within(screen.getByRole("list", { name: "Games" })).getByText(name);
  const pick = (name: string) => settle(() => fireEvent.click(rowOf(name)));

  host.answers("constellations.request", found("Farm"));
  await type(FIND, "farm");
  await pass(300);
  await pick("Farm");
  host.answers("constellations.request", found());
  await type(FIND, `${"x".repeat(100)}`);
  await pass(300);
  const long = "x".repeat(80);
  // The hundred letters were cut to eighty, both in the row and in what is picked.
  await pick(`Add “${long}”`);
  await type(FIND, "");
  // Old, Farm and the long name fill the three places, so this press changes nothing.
  await pick("Chess");
  await press("Remove Old");
  await type(FIND, "FARM");
  // Picking a name that is already picked, in whatever case, takes it away: “FARM” removes Farm
  // and leaves the long name alone.
  await pick("Add “FARM”");
  await press("Done");
  expect(onDone.mock.calls).toEqual([[{ kind: "games", games: [{ key: long, name: long }] }]]);

  await type(FIND, "old");
  await pick("Add “old”");
  await type(FIND, "");
  await pick("Chess");
  await press("Done");
  // Old gets its picture back from the tile the dialog was opened with, though it had been removed
  // and was typed in lower case.
  expect(onDone.mock.lastCall).toEqual([
    {
      kind: "games",
      games: [
        { key: long, name: long },
        { key: "old", name: "old", cover: "old-1" },
        { key: "chess", name: "Chess" },
      ],
    },
  ]);
});

test("a found game keeps its picture through later searches", async () => {
  host.answers("constellations.request", found("Farm"));
  await open(noGames);
  await type(FIND, "farm");
  await pass(300);
  await settle(() => fireEvent.click(screen.getByText("Farm")));
  host.answers("constellations.request", found("Chess"));
  await type(FIND, "chess");
  await pass(300);
  await press("Done");
  const farm = { key: "farm", name: "Farm", cover: "Farm-1" };
  // The second search no longer contains Farm, so its cover must come from what was stored when it
  // was picked.
  expect(onDone).toHaveBeenCalledWith({ kind: "games", games: [farm] });
});

test("tags come by Enter and comma, and what is left in the field counts too", async () => {
  await open({ kind: "into", tags: ["tea"] });
  const hit = (key: string, more = {}) =>
    settle(() => fireEvent.keyDown(field(ADD), { key, ...more }));
  const add = async (text: string, key = "Enter") => {
    await type(ADD, text);
    await hit(key);
  };
  await type(ADD, "にわ");
  // While an input method is composing, Enter confirms its text and must not add a tag.
  await hit("Enter", { isComposing: true });
  expect(field(ADD).value).toBe("にわ");
  await hit(",");
  await add("  old \t maps ");
  await add("TEA");
  // "TEA" matches "tea" whatever the case and is not added, so the count stays at three.
  expect(screen.getByText("3 of 8")).toBeTruthy();
  await type(ADD, "Tea");
  await press("Done");
  const tags = ["tea", "にわ", "old maps", "Tea"];
  expect(onDone).toHaveBeenLastCalledWith({ kind: "into", tags });

  // Three tags and these five make eight, which closes the field; removing them opens it again.
  for (const tag of ["1", "2", "3", "4", "5"]) await add(tag);
  expect(field(ADD).disabled).toBe(true);
  for (const tag of ["tea", "にわ", "old maps", "1", "2", "3", "4", "5"]) {
    await press(`Remove ${tag}`);
  }
  // Blanks alone clean up to nothing, and with no tags left there is nothing to finish.
  await type(ADD, "  ");
  expect(button("Done").disabled).toBe(true);
});

const card = (id: string, changes: Partial<ConstellationCard> = {}) =>
  aConstellationCard({ id, name: id, color: "ember", memberCount: 1234, ...changes });

test("a constellation can be chosen that others may see, and that no other tile holds", async () => {
  const own = { kind: "constellation", constellationId: "Own" } as const;
  const taken = [own, { kind: "constellation", constellationId: "Taken" } as const];
  // “Taken” is on another tile and “Secret” is invite-only, so neither may be offered.
  const mine = [card("Taken"), card("Secret", { visibility: "invite" }), card("Larks")];
  await open(own, { taken, mine: [...mine, card("Moles", { memberCount: 1 })] });
  const choices = screen.getAllByRole("radio").map((choice) => choice.closest("label"));
  expect(choices.map((choice) => choice?.textContent)).toEqual([
    expect.stringContaining("Larks 1,234 members"),
    expect.stringContaining("Moles 1 member"),
  ]);
  await press("Done");
  // Own is not among mine and has no radio button, yet it stays chosen until another is picked.
  expect(onDone).toHaveBeenLastCalledWith(own);
  await settle(() => fireEvent.click(screen.getByRole("radio", { name: /Larks/ })));
  await press("Done");
  expect(onDone).toHaveBeenLastCalledWith({ ...own, constellationId: "Larks" });
});

test("a new tile begins with its kind, and a board shows once what is being played", async () => {
  const taken = [{ kind: "playing" } as const];
  await open(undefined, { taken });
  expect(screen.queryByRole("button", { name: /Currently playing/ })).toBeNull();
  await settle(() => fireEvent.click(screen.getByRole("button", { name: /^Note/ })));
  await type("A few words", "  Soup? ");
  await press("Done");
  // Comparing all the calls also shows that choosing the kind did not finish the tile by itself.
  expect(onDone.mock.calls).toEqual([[{ kind: "note", text: "Soup?" }]]);
});
