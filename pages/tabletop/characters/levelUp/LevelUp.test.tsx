import { fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { builderData } from "../../../../tests/rulesReference";
import { aCharacter, aRoll, aTable } from "../../../../tests/tabletopRecords";
import { loadBuilder } from "../../basics/reference";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { LevelUp } from "./LevelUp";

const fighter = (level: number, max: number) =>
  aCharacter({ sheet: { classes: [{ name: "Fighter", level, hitDie: 10 }], hp: { max } } });

async function openFor(character: ReturnType<typeof fighter>) {
  signIn();
  host.answers("campfire.request", ok(builderData()));
  await loadBuilder("2014");
  const onClose = vi.fn();
  const table = await openAtTable(
    <LevelUp characterId={character.id} onClose={onClose} />,
    aTable({ characters: [character] }),
  );
  const writes = () => host.calls("campfire.request").filter(([method]) => method === "PATCH");
  return { ...table, onClose, writes };
}

test("a level whose answer was lost is not given twice", async () => {
  const { id } = fighter(1, 12);
  const { cf, tells, onClose, writes } = await openFor(fighter(1, 12));
  const answer = host.holds("campfire.request");
  await press("Finish level 2");
  await tells("campfire:character", { op: "upsert", character: fighter(2, 18) });
  expect([isShown("Bramble reaches level 2"), isShown("Saving…")]).toEqual([true, true]);
  await answer(NOT_REACHED);
  expect([cf.getState().message, onClose.mock.calls]).toEqual([NOT_REACHED.message, []]);

  await press("Finish level 2");
  const { t, message } = cf.getState();
  expect(sheetBy(t, id)).toMatchObject({
    classes: [{ level: 2 }],
    hp: { max: 18 },
  });
  expect([message, onClose.mock.calls.length, writes().length]).toEqual([
    "Bramble is level 2.",
    1,
    1,
  ]);
});

test("a level waits for the hit points that are being rolled", async () => {
  const { writes } = await openFor(fighter(1, 12));
  const answer = host.holds("campfire.request");
  await settle(() => fireEvent.click(screen.getByText("Roll 1d10")));
  await press("Finish level 2");
  expect(writes()).toEqual([]);
  const { result } = aRoll();
  await answer(ok(aRoll({ result: { ...result, total: 9 } })));
  await press("Finish level 2");
  expect(writes().map(([, , body]) => body)).toMatchObject([{ sheet: { hp: { max: 21 } } }]);
});

test("says why there is no next level", async () => {
  await openFor(fighter(20, 12));
  expect(isShown("Bramble is level 20: as high as it goes.")).toBe(true);
});
