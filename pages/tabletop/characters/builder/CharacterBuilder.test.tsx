import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { isShown, picksPicture, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aSpecies, builderData } from "../../../../tests/rulesReference";
import { aCharacter, aTable } from "../../../../tests/tabletopRecords";
import { keepUnsavedWork } from "../../../foundation/answers/unsavedWork";
import { clearTheWay, hasWritten } from "../../../foundation/layers/ways";
import { CharacterBuilder } from "./CharacterBuilder";
import { usePortrait } from "./usePortrait";

beforeEach(() => void signIn());

const asks = () => isShown("Close the character builder without saving?");

test("what has been chosen goes only with a yes, whichever way leads out", async () => {
  const onClose = vi.fn();
  const reference = builderData({ species: [aSpecies()] });
  // The server answers all that is asked with this one record.
  const table = { ...aTable(), ...reference, homebrew: [], items: [], progress: { level: 5 } };
  const builder = <CharacterBuilder onClose={onClose} onMade={vi.fn()} />;
  const { unmount } = await openAtTable(builder, table);

  await press("Close (nothing is saved yet)");
  expect([asks(), onClose.mock.calls.length]).toEqual([false, 1]);

  await settle(() => screen.getByText("Build one at level 5").click());
  // That press was a double click, and a card lies where the button was.
  await settle(() => fireEvent.click(screen.getByText("Elf"), { detail: 2 }));
  await press("Close (nothing is saved yet)");
  expect([asks(), onClose.mock.calls.length]).toEqual([false, 2]);
  await settle(() => screen.getByText("Elf").click());
  const goOn = vi.fn();
  const leave = () => settle(() => clearTheWay(goOn));
  for (const way of [() => press("Close (nothing is saved yet)"), leave]) {
    await way();
    expect(asks()).toBe(true);
    await press("Cancel");
  }
  expect([goOn.mock.calls.length, onClose.mock.calls.length]).toEqual([0, 2]);

  onClose.mockImplementation(unmount);
  await leave();
  await press("Close");
  expect([goOn.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 3]);
});

test("a character who comes after their builder was closed closes no later one", async () => {
  const [onClose, onMade] = [vi.fn(), vi.fn()];
  const builder = <CharacterBuilder onClose={onClose} onMade={onMade} />;
  const { unmount } = await openAtTable(builder);
  await settle(() => screen.getByText("Copy it in from another sheet").click());
  await press("Check it");
  await type("Name", "Bramble");
  const answer = host.holds("campfire.request");
  await press("Bring Bramble to the table");
  await press("Close (nothing is saved yet)");
  expect(asks()).toBe(false);
  unmount();
  await answer(ok(aCharacter({ name: "Bramble" })));
  expect([onClose.mock.calls.length, onMade.mock.calls.length]).toEqual([1, 1]);
});

test.each(["Build a new character", "Copy it in from another sheet"])(
  "what has been chosen outlasts a pause: %s",
  async (way) => {
    const reference = builderData({ species: [aSpecies()] });
    const table = { ...aTable(), ...reference, homebrew: [], items: [], progress: { level: 1 } };
    const open = async () => {
      const builder = <CharacterBuilder onClose={vi.fn()} onMade={vi.fn()} />;
      const { unmount } = await openAtTable(builder, table);
      await settle(() => screen.getByText(way).click());
      return unmount;
    };
    const leave = await open();
    if (isShown("Elf")) await settle(() => screen.getByText("Elf").click());
    else await type("Species", "Elf");
    keepUnsavedWork();
    leave();
    await open();
    expect(hasWritten()).toBe(true);
  },
);

let portrait: ReturnType<typeof usePortrait> | undefined;
function Portrait() {
  portrait = usePortrait("Bramble");
  return null;
}

test("of two portraits the newer counts, and nobody comes without it", async () => {
  await openAtTable(<Portrait />);
  const pick = (name: string) => {
    picksPicture(name);
    return settle(() => void portrait?.pick());
  };
  const file = (id: string) => ok({ id, width: 1, height: 1 });

  const answerFirst = host.holds("campfire.upload");
  await pick("old.png");
  host.answers("campfire.upload", file("new"));
  await pick("new.png");
  const created = vi.fn();
  void portrait?.fileId().then(created);
  await settle();
  expect([created.mock.calls, portrait?.isUploading]).toEqual([[], true]);
  await answerFirst(file("old"));
  expect([created.mock.calls, portrait?.isUploading]).toEqual([[["new"]], false]);
});
