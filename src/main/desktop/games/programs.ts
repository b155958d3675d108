// The programs that have a window, to pick a game from.
import { isRecord } from "../../../../bridge/checks";
import { cleanGameName } from "../../../../bridge/gameNames";
import type { RunningProgram } from "../../../../bridge/records/GameState";
import { isWindows } from "../../basics/platform";
import { powershell } from "./commands";
import { isExe } from "./settings";

const WITH_A_WINDOW =
  "Get-Process | Where-Object { $_.MainWindowTitle } | Select-Object ProcessName, MainWindowTitle | ConvertTo-Json -Compress";

/** The app itself, also unpackaged, and what Windows has always open. */
const NO_GAMES = [
  "nimbro.exe",
  "electron.exe",
  "explorer.exe",
  "applicationframehost.exe",
  "textinputhost.exe",
  "systemsettings.exe",
];

/** A single program comes without a list around it. */
function rowsIn(output: string): unknown[] {
  try {
    return [JSON.parse(output)].flat();
  } catch {
    return [];
  }
}

export async function runningPrograms(): Promise<RunningProgram[]> {
  if (!isWindows) return [];
  const found = new Map<string, string>();
  for (const row of rowsIn(await powershell(WITH_A_WINDOW))) {
    if (!isRecord(row)) continue;
    const { ProcessName: name, MainWindowTitle: title } = row;
    if (typeof name !== "string" || typeof title !== "string") continue;
    const exe = `${name}.exe`.toLowerCase();
    if (NO_GAMES.includes(exe) || found.has(exe) || !isExe(exe)) continue;
    found.set(exe, cleanGameName(title) ?? name);
  }
  return [...found]
    .map(([exe, title]) => ({ exe, title }))
    .sort((one, other) => one.title.localeCompare(other.title));
}
