import { hostname } from "node:os";

const COMPUTER_NAME_MAX = 40;
const SYSTEM_WORDS = new Map([
  ["win32", "Windows"],
  ["darwin", "Mac"],
]);

export function deviceName(platform: string = process.platform, host = hostname()): string {
  const system = SYSTEM_WORDS.get(platform) ?? "Linux";
  const computer = host
    .replace(/\.local$/i, "")
    .replace(/[^\p{L}\p{N} ._-]/gu, "")
    .trim()
    .slice(0, COMPUTER_NAME_MAX);
  return computer ? `${system} · ${computer}` : `Nimbro Desktop on ${system}`;
}

/** How this computer appears in the account's list of devices. */
export const DEVICE_NAME = deviceName();
