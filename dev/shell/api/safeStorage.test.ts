/*
 * Seals a text under one data folder, reads it back there, and expects the same bytes to be
 * refused under another.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { system } from "../system";
import { safeStorage } from "./safeStorage";

test("what one data folder has encrypted, only it can read", () => {
  const folder = mkdtempSync(join(tmpdir(), "nimbro-"));
  // Registered before the first expectation, so the folder goes even when one fails.
  onTestFinished(() => rmSync(folder, { recursive: true }));

  system.setDataFolder(join(folder, "one"));
  const sealed = safeStorage.encryptString("a token");
  expect(sealed.includes("a token")).toBe(false);
  expect(safeStorage.decryptString(sealed)).toBe("a token");

  system.setDataFolder(join(folder, "other"));
  expect(() => safeStorage.decryptString(sealed)).toThrow();
});
