// Whose window it is that is shared, asked of macOS by its own programs.
import { execFile } from "node:child_process";
import { promisify } from "node:util";

const run = promisify(execFile);
const TIMEOUT_MS = 4000;
const FAMILY_MAX = 200;

/** 8 stands for a list of just the window with this number. */
const ownerScript = (window: number) =>
  `ObjC.import("CoreGraphics");
  ObjC.deepUnwrap(ObjC.castRefToObject($.CGWindowListCopyWindowInfo(8, ${window})))[0].kCGWindowOwnerPID`;

const positive = (text = ""): number | null => {
  const number = Number(text);
  return Number.isSafeInteger(number) && number > 0 ? number : null;
};

/** The window's number in the id of a source; null for a screen. */
export const windowNumber = (sourceId: string): number | null =>
  positive(/^window:(\d{1,20}):/.exec(sourceId)?.[1]);

export async function ownerOf(window: number): Promise<number | null> {
  try {
    const args = ["-l", "JavaScript", "-e", ownerScript(window)];
    const { stdout } = await run("/usr/bin/osascript", args, { timeout: TIMEOUT_MS });
    return positive(stdout.trim());
  } catch (error) {
    console.warn("[screen sound] could not find the window’s app", error);
    return null;
  }
}

/** The process and its descendants, by a listing with a line for each: its id, and its parent's. */
export function familyOf(pid: number, listing: string): number[] {
  const rows = listing.split("\n").map((line) => line.trim().split(/\s+/).map(Number));
  const family = [pid];
  for (const member of family) {
    if (family.length >= FAMILY_MAX) break;
    for (const [child, parent] of rows) if (child && parent === member) family.push(child);
  }
  return family;
}

/** A browser, for one, plays its sound in a process of its own. */
export async function withChildren(pid: number): Promise<number[]> {
  try {
    const { stdout } = await run("/bin/ps", ["-Ao", "pid=,ppid="], { timeout: TIMEOUT_MS });
    return familyOf(pid, stdout);
  } catch {
    return [pid];
  }
}
