import { existsSync, readFileSync } from "node:fs";

/** Lists the sockets that have no file too, which is all that some sandboxes get of a display. */
const OPEN_SOCKETS = "/proc/net/unix";

/** Containers often name a display of their own that nobody has started. */
export function hasDisplay(): boolean {
  const { DISPLAY = "", WAYLAND_DISPLAY } = process.env;
  if (process.platform !== "linux" || WAYLAND_DISPLAY) return true;
  const local = /^:(\d+)/.exec(DISPLAY);
  if (!local) return DISPLAY !== "";
  const socket = `/tmp/.X11-unix/X${local[1]}`;
  if (existsSync(socket)) return true;
  return existsSync(OPEN_SOCKETS) && readFileSync(OPEN_SOCKETS, "utf8").includes(`@${socket}\n`);
}
