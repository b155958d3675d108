import { spawn } from "node:child_process";

/** None of these goes through a shell, in which an address could be more than an argument. */
const OPENERS: Partial<Record<NodeJS.Platform, [string, ...string[]]>> = {
  darwin: ["open"],
  win32: ["rundll32", "url.dll,FileProtocolHandler"],
};

/** Hands an address to the program that this machine has for it. */
export function openOutside(url: string): void {
  const [program, ...args] = OPENERS[process.platform] ?? ["xdg-open"];
  spawn(program, [...args, url], { stdio: "ignore", detached: true })
    .on("error", () => console.log(`To open: ${url}`))
    .unref();
}
