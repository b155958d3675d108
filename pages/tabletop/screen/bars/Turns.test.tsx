import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Combat } from "../../../../bridge/records/tabletop/Combat";
import { host, settle } from "../../../../tests/pages/host";
import { button } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aUser } from "../../../../tests/records";
import { aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { startDoubleClicks } from "../../../foundation/doubleClicks";
import { TurnButton, TurnPill } from "./Turns";

startDoubleClicks();

test("a double click ends one turn, though the next is mine too", async () => {
  signIn();
  const ids = [idOf(1), idOf(2)];
  const fightAt = (turn: number): Combat => ({
    entries: ids.map((tokenId) => ({ tokenId, name: "", init: 9, hidden: false, player: true })),
    turn,
    current: ids[turn] ?? null,
    round: 1,
    rolling: false,
  });
  const tokens = ids.map((id) => aToken({ id, name: "Pim", controlledBy: [aUser().id] }));
  const bar = (
    <>
      <TurnPill />
      <TurnButton />
    </>
  );
  const { tells } = await openAtTable(bar, aTable({ tokens, combat: fightAt(0) }));
  const press = (detail: number) =>
    settle(() => {
      fireEvent.mouseDown(button("End my turn"), { detail });
      fireEvent.click(button("End my turn"), { detail });
    });
  const steps = () => host.calls("campfire.request").filter(([method]) => method === "POST");
  const before = steps().length;
  await press(1);
  await tells("campfire:combat", { combat: fightAt(1) });
  expect(screen.getByRole("status").textContent).toBe("Your turn · Round 1");
  await press(2);
  expect(steps().length - before).toBe(1);
  await press(1);
  expect(steps().length - before).toBe(2);
});
