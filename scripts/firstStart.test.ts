import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { expect, onTestFinished, test } from "vitest";
import { makeOnce } from "./firstStart";

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), "nimbro-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

test("of two starts at once, the later one waits for what the first makes", async () => {
  const folder = newFolder();
  const starts = await Promise.all([
    makeOnce(folder, () => sleep(50, "first")),
    makeOnce(folder, async () => "later"),
  ]);
  expect(starts.map(({ made, isNeeded }) => [made, isNeeded()])).toEqual([
    ["first", true],
    ["first", false],
  ]);
});

test("what a killed start has left behind holds up nobody", async () => {
  const folder = newFolder();
  writeFileSync(join(folder, "start.sock"), "");
  await makeOnce(folder, async () => "first");
  expect((await makeOnce(folder, async () => "later")).made).toBe("first");
});
