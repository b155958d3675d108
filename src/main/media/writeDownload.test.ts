import { execFileSync } from "node:child_process";
import {
  chmodSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  readlinkSync,
  rmSync,
  statSync,
  symlinkSync,
  writeFileSync,
} from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { writeDownload } from "./writeDownload";

const ALL_MAY_WRITE = 0o666;

// Windows lets only some people make links.
test.skipIf(process.platform === "win32")(
  "a save over a link changes what it leads to",
  async () => {
    const folder = mkdtempSync(join(tmpdir(), "nimbro-links-"));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    const at = (name: string) => join(folder, name);
    mkdirSync(at("behind"));
    writeFileSync(at("behind/old"), "old");
    chmodSync(at("behind/old"), ALL_MAY_WRITE);
    execFileSync("mkfifo", [at("pipe")]);

    for (const [link, target, works] of [
      ["there", "behind/old", true],
      ["nowhere-yet", "behind/new", true],
      ["astray", "missing/new", false],
      ["round", "round", false],
      ["to-pipe", "pipe", false],
    ] as const) {
      symlinkSync(target, at(link));
      expect([link, await writeDownload(at(link), Buffer.from("moth"))]).toEqual([link, works]);
      expect(readlinkSync(at(link))).toBe(target);
    }
    expect(statSync(at("pipe")).isFIFO()).toBe(true);
    expect(readdirSync(at("behind"))).toEqual(["new", "old"]);
    expect(readFileSync(at("behind/new"), "utf8") + readFileSync(at("behind/old"), "utf8")).toBe(
      "mothmoth",
    );
    expect(statSync(at("behind/old")).mode & 0o777).toBe(ALL_MAY_WRITE);
  },
);
