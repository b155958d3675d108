// Runs first in a process that `utilityProcess` has forked.
import { ChildProcess } from "node:child_process";
import { EventEmitter } from "node:events";
import { fileURLToPath } from "node:url";

const parentPort = Object.assign(new EventEmitter(), {
  postMessage: (message) => process.send?.(message),
});
// What came earlier waits for this listener.
parentPort.once("newListener", () => {
  process.on("message", (data) => parentPort.emit("message", { data, ports: [] }));
});
process.parentPort = parentPort;
process.once("disconnect", () => process.exit());

const TAP_TOOL = fileURLToPath(new URL("./audiotee.mjs", import.meta.url));

/** How this machine plays a program of macOS; nothing for any other program. */
function played({ file, args }) {
  if (file.endsWith("/audiotee/bin/audiotee")) {
    return { file: process.execPath, args: ["node", TAP_TOOL, ...args.slice(1)] };
  }
  if (file === "/usr/bin/osascript") {
    // Asked whose window number 7 is, it names process 7.
    const [, window = ""] = /CGWindowListCopyWindowInfo\(8, (\d+)\)/.exec(args.at(-1)) ?? [];
    return { file: "/bin/echo", args: ["echo", window] };
  }
}

const { spawn } = ChildProcess.prototype;
ChildProcess.prototype.spawn = function (options) {
  return spawn.call(this, { ...options, ...played(options) });
};
