// What Windows tells through its own programs. One that fails has told nothing.
import { execFile } from "node:child_process";
import { win32 } from "node:path";

const OUTPUT_MAX_BYTES = 4 * 1024 * 1024;

/** By their whole path: a program of the same name may lie anywhere on the search path. */
const SYSTEM_FOLDER = win32.join(process.env.SystemRoot ?? "C:\\Windows", "System32");
const POWERSHELL = "WindowsPowerShell\\v1.0\\powershell.exe";

/** Otherwise it answers in the code page of old, which lacks most letters. */
const IN_UTF8 = "[Console]::OutputEncoding = New-Object Text.UTF8Encoding; ";

function outputOf(program: string, args: string[], timeout = 5000): Promise<string> {
  const options = { timeout, maxBuffer: OUTPUT_MAX_BYTES, windowsHide: true };
  return new Promise<string>((resolve) => {
    execFile(win32.join(SYSTEM_FOLDER, program), args, options, (error, output) =>
      resolve(error ? "" : output),
    );
  }).catch(() => "");
}

export const powershell = (command: string): Promise<string> =>
  outputOf(POWERSHELL, ["-NoProfile", "-NonInteractive", "-Command", IN_UTF8 + command], 10_000);

export const registryValue = (key: string, name: string): Promise<string> =>
  outputOf("reg.exe", ["query", key, "/v", name]);

/** The file names of the running programs in lower case, each once. */
export async function runningExes(): Promise<string[]> {
  const list = await outputOf("tasklist.exe", ["/fo", "csv", "/nh"]);
  const names = list.matchAll(/^"([^"\n]*)"/gm);
  return [...new Set([...names].map(([, name = ""]) => name.toLowerCase()))];
}
