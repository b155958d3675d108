import { expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aTable, aToken } from "../../../../tests/tabletopRecords";
import { moveToken, undoMove } from "./moving";

const wolf = aToken({ name: "Wolf", x: 0, y: 0 });

async function open() {
  const { end } = signIn();
  const { cf } = await openAtTable(null, aTable({ tokens: [wolf] }));
  host.answers("campfire.request", ok(wolf));
  const x = () => cf.getState().t.tokens[0]?.x;
  return {
    cf,
    end,
    x,
    move: (to: number) => moveToken(cf, wolf.id, { x: to, y: 0 }, { x: x() ?? 0, y: 0 }),
  };
}

test("twenty moves can be taken back", async () => {
  const { cf, x, move } = await open();
  for (let step = 1; step <= 21; step++) await settle(() => move(step));
  for (let step = 1; step <= 20; step++) await settle(() => undoMove(cf));
  expect([x(), cf.getState().message]).toEqual([1, "Wolf is back where it was."]);
  await settle(() => undoMove(cf));
  expect([x(), cf.getState().message]).toEqual([1, "Nothing to undo."]);
});

test("once all of a row of moves are refused, everybody is shown where the token lies", async () => {
  const { move } = await open();
  const answer = host.holds("campfire.request");
  await settle(() => void move(70));
  await settle(() => void move(140));
  await answer(NOT_REACHED);
  expect(host.calls("campfire.move").at(-1)).toEqual([wolf.id, 0, 0]);
});

test("the next person sends nothing of a move that was under way", async () => {
  const { move, end } = await open();
  const answer = host.holds("campfire.request");
  await settle(() => void move(70));
  end();
  signIn();
  await answer(ok(wolf));
  expect(host.calls("campfire.move")).toEqual([[wolf.id, 70, 0]]);
});

test("a move is taken back before its answer is there, and a refused one is none", async () => {
  const { cf, x, move } = await open();
  await settle(() => move(70));
  const answer = host.holds("campfire.request");
  await settle(() => void move(140));
  await settle(() => void undoMove(cf));
  expect(x()).toBe(70);
  await answer(ok(wolf));

  host.answers("campfire.request", NOT_REACHED);
  await settle(() => move(210));
  expect(x()).toBe(70);
  host.answers("campfire.request", ok(wolf));
  await settle(() => undoMove(cf));
  expect(x()).toBe(0);
});
