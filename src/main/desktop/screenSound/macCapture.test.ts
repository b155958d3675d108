/*
 * Runs `startTap` with a real child process: a small Node script that writes back the process ids
 * it was given as if they were sound. Each case so shows which choice reached the tool, and how it
 * is started again after refusing silent processes. Nothing is asked of macOS, as the lookups of
 * owners and children are replaced.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { startTap } from "./macCapture";

/**
 * Hoisted, because the mock below is moved above the imports. The path is read at each call, so
 * every test can set its own.
 */
const played = vi.hoisted(() => ({ tool: "" }));
vi.mock("./tapTool", () => ({ findTapTool: () => played.tool }));
vi.mock("./macProcesses", async (load) => ({
  ...(await load<object>()),
  // A window's number doubles as its owner's id: window 7 belongs to process 7, with 8 as its
  // child, and window 2 to one of Nimbro's.
  ownerOf: async (window: number) => window,
  withChildren: async (pid: number) => [pid, pid + 1],
}));

/**
 * Says what it was asked for in place of sound, unless that names one of the silent processes. The next
 * time, these have played something.
 */
const TOOL = (silent: number[]) => `#!${process.execPath}
const { existsSync, writeFileSync } = require("node:fs");
const asked = process.argv.slice(6);
const silent = existsSync(__filename + ".played") ? [] : ${JSON.stringify(silent.map(String))};
const failed_pids = asked.filter((pid) => silent.includes(pid)).join(", ");
const report = (message_type, data) => console.error(JSON.stringify({ message_type, data }));
if (failed_pids) {
  report("error", { message: "Unknown", context: { failed_pids } });
  writeFileSync(__filename + ".played", "");
} else {
  report("metadata", { channels_per_frame: 1, bits_per_channel: 16 });
  process.stdout.write(asked.join(" ").padEnd(1920));
}
process.exitCode = 3;
`;

/** Runs a tool to its end, and gives the messages in short. */
async function capture(sourceId: string, silent: number[]): Promise<string[]> {
  const folder = mkdtempSync(join(tmpdir(), "nimbro-tap-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  played.tool = join(folder, "tool.cjs");
  // Has to be executable, since it is started directly and finds Node by its first line.
  writeFileSync(played.tool, TOOL(silent), { mode: 0o700 });

  const heard: string[] = [];
  await new Promise<void>((ended) =>
    startTap(
      { sourceId, nimbroPids: [1, 2] },
      {
        send(message) {
          if (message.type === "format") heard.push(message.format.scope);
          else if (message.type === "error") heard.push(message.message);
          else heard.push(`${Buffer.from(message.data)}`.trim());
        },
        ended,
      },
    ),
  );
  return heard;
}

// With 7 silent, the first run refuses 7 and 8, and the second asks for 8 alone. With both silent,
// a program's whole list is tried again after a second, while a screen goes on with no list at
// all. Exit code 3 ends a capture once no process was refused.
test.skipIf(process.platform === "win32").each([
  ["a screen", "screen:0:0", [], ["computer", "--exclude-processes 1 2", "stopped (3)"]],
  ["Nimbro itself", "window:2:0", [], ["computer", "--exclude-processes 1 2", "stopped (3)"]],
  ["a program", "window:7:0", [], ["app", "--include-processes 7 8", "stopped (3)"]],
  ["a program, in part silent", "window:7:0", [7], ["app", "--include-processes 8", "stopped (3)"]],
  [
    "a program that begins to play later",
    "window:7:0",
    [7, 8],
    ["app", "--include-processes 7 8", "stopped (3)"],
  ],
  ["a screen, beside a silent Nimbro", "screen:0:0", [1, 2], ["computer", "", "stopped (3)"]],
])("the sound of %s", async (_name, source, silent, messages) => {
  expect(await capture(source, silent)).toEqual(messages);
});
