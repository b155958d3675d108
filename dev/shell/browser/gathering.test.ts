import { setImmediate as nextTurn } from "node:timers/promises";
import { expect, test } from "vitest";
import type { Frame } from "../page/wire";
import { gathering } from "./gathering";

test("the texts of one turn go together, and nothing overtakes anything", async () => {
  const sent: Frame[] = [];
  const write = gathering((frame) => sent.push(frame));
  const bytes = new Uint8Array(1);
  for (const frame of ["a", "b", bytes, "c", "d"]) write(frame);
  await nextTurn();
  write("e");
  await nextTurn();
  expect(sent).toEqual(["a\nb", bytes, "c\nd", "e"]);
});
