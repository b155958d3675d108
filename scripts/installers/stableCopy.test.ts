import { spawnSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { root } from "../tools.ts";

const SCRIPT = "scripts/installers/stableCopy.ts";

test("only this version's installer takes the fixed name", { timeout: 60_000 }, () => {
  const project = mkdtempSync(join(tmpdir(), "nimbro project-"));
  onTestFinished(() => rmSync(project, { recursive: true }));
  const at = (path: string) => join(project, path);
  for (const file of [SCRIPT, "scripts/tools.ts"]) cpSync(join(root, file), at(file));
  writeFileSync(at("package.json"), JSON.stringify({ type: "module", version: "2.0.0" }));
  mkdirSync(at("dist"));
  for (const old of ["Nimbro-1.0.0-setup.exe", "Nimbro-Setup.exe"]) {
    writeFileSync(at(`dist/${old}`), "old");
  }
  const run = () =>
    spawnSync(process.execPath, ["--import", "tsx", at(SCRIPT)], { cwd: root, encoding: "utf8" });

  expect(run()).toMatchObject({ status: 1, stderr: expect.stringContaining("Couldn't find") });
  writeFileSync(at("dist/Nimbro-2.0.0-setup.exe"), "new");
  expect(run()).toMatchObject({
    status: 0,
    stdout: expect.stringContaining("from dist:\n  Nimbro-2.0.0-setup.exe\n"),
  });
  expect(readFileSync(at("dist/Nimbro-Setup.exe"), "utf8")).toBe("new");
});
