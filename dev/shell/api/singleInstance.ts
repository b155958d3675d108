// The host wants its answer at once, so the lock is a file that names its owner, and a later start
// leaves its command line in a folder that the owner watches.
import { randomUUID } from "node:crypto";
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  watch,
  writeFileSync,
} from "node:fs";
import { join } from "node:path";
import { ownPath } from "./paths";

export interface Start {
  argv: string[];
  folder: string;
}

const START_TIME_FIELD = 19;

/** A container gives out the same ids at every start: on Linux, the start time tells processes apart. */
function markOf(pid: number): string {
  if (!existsSync("/proc/self/stat")) return String(pid);
  const fields = readFileSync(`/proc/${pid}/stat`, "utf8").replace(/.*\) /s, "").split(" ");
  return `${pid} ${fields[START_TIME_FIELD]}`;
}

function isHeld(lock: string): boolean {
  try {
    const mark = readFileSync(lock, "utf8");
    const owner = Number.parseInt(mark, 10);
    return owner > 0 && owner !== process.pid && process.kill(owner, 0) && mark === markOf(owner);
  } catch {
    return false;
  }
}

function take(lock: string): boolean {
  if (isHeld(lock)) return false;
  // One that is there nevertheless was left by a process that was killed.
  rmSync(lock, { force: true });
  try {
    writeFileSync(lock, markOf(process.pid), { flag: "wx" });
    return true;
  } catch {
    return false;
  }
}

function handOver(inbox: string): void {
  const start: Start = { argv: process.argv, folder: process.cwd() };
  const draft = join(inbox, `${Date.now()}-${randomUUID()}`);
  writeFileSync(draft, JSON.stringify(start));
  renameSync(draft, `${draft}.json`);
}

function receive(inbox: string, onStart: (start: Start) => void): void {
  const watcher = watch(inbox, { persistent: false }, () => {
    for (const name of waiting(inbox)) {
      const start: Start = JSON.parse(readFileSync(join(inbox, name), "utf8"));
      rmSync(join(inbox, name));
      onStart(start);
    }
  });
  watcher.on("error", () => watcher.close());
}

function waiting(inbox: string): string[] {
  try {
    return readdirSync(inbox)
      .filter((name) => name.endsWith(".json"))
      .sort();
  } catch {
    // The data folder was taken away.
    return [];
  }
}

/** Claims the data folder, or else hands this start's command line to the process that has it. */
export function claimDataFolder(onLaterStart: (start: Start) => void): boolean {
  const [lock, inbox] = [ownPath("lock"), ownPath("starts")];
  mkdirSync(inbox, { recursive: true });
  if (!take(lock)) {
    handOver(inbox);
    return false;
  }
  process.once("exit", () => rmSync(lock, { force: true }));
  for (const unread of waiting(inbox)) rmSync(join(inbox, unread));
  receive(inbox, onLaterStart);
  return true;
}
