// The programs of Windows that the app starts, stood in for.
import childProcess from "node:child_process";
import { readFileSync, writeFileSync } from "node:fs";
import { syncBuiltinESMExports } from "node:module";
import { basename, join } from "node:path";
import { programs } from "./api/programs";

/** Among the installed app's resources, since it has to outlast the app. */
export const INSTALLER_NOTE = "installer-started.json";

const ALWAYS_RUNNING = ["System Idle Process", "svchost.exe", "explorer.exe", "Nimbro.exe"];

/** Where a code page of old has a few of the letters that ASCII lacks, or what it takes for them. */
const OLD_CODE_PAGE = new Map([
  ["ä", 0x84],
  ["ö", 0x94],
  ["ü", 0x81],
  ["é", 0x82],
  ["™", 0x54],
]);

/** What the app makes of the bytes, which it takes for UTF-8. */
function asReadFromOldCodePage(text: string): string {
  const bytes = Array.from(text, (letter) =>
    letter < "\x80" ? letter.charCodeAt(0) : (OLD_CODE_PAGE.get(letter) ?? 0x3f),
  );
  return Buffer.from(bytes).toString();
}

function taskList(): string {
  const running = [...ALWAYS_RUNNING, ...programs.running.map(({ exe }) => exe)];
  return running.map((exe, at) => `"${exe}","${at}","Console","1","9,999 K"\r\n`).join("");
}

const STEAM = "HKCU\\Software\\Valve\\Steam";

function registry([, key, , name]: string[]): string | null {
  const game = programs.steamGame;
  const values = new Map([
    [`${STEAM} RunningAppID`, `REG_DWORD    0x${(game?.id ?? 0).toString(16)}`],
  ]);
  if (game) values.set(`${STEAM}\\Apps\\${game.id} Name`, `REG_SZ    ${game.name}`);
  const value = values.get(`${key} ${name}`);
  return value ? `\r\n${key}\r\n    ${name}    ${value}\r\n\r\n` : null;
}

/** An installer is any file here: its first line names who signed it. */
function signatureOf(Path: string): string {
  const [Subject] = readFileSync(Path, "latin1").split("\n", 1);
  return JSON.stringify({ Status: 0, Path, SignerCertificate: { Subject } });
}

function windowTitles(): string {
  const rows = [{ ProcessName: "Nimbro", MainWindowTitle: "Nimbro" }];
  for (const { exe, window } of programs.running) {
    if (window?.title) {
      rows.push({ ProcessName: exe.replace(/\.exe$/i, ""), MainWindowTitle: window.title });
    }
  }
  return JSON.stringify(rows.length > 1 ? rows : rows[0]);
}

function powershell(command: string): string | null {
  const signed = /Get-AuthenticodeSignature -LiteralPath '(.+)' \|/.exec(command)?.[1];
  if (signed) return signatureOf(signed);
  if (command.includes("Get-Process")) return windowTitles();
  const id = /\(Get-ItemProperty -LiteralPath 'HKCU:.+\\(\d+)'\)\.Name/.exec(command)?.[1];
  return id && programs.steamGame?.id === Number(id) ? `${programs.steamGame.name}\r\n` : null;
}

/** Null where the program would end with an error, undefined for one that Windows does not have. */
function textOf(program: string, args: string[]): string | null | undefined {
  switch (program) {
    case "C:\\Windows\\System32\\tasklist.exe":
      return taskList();
    case "C:\\Windows\\System32\\reg.exe":
      return registry(args);
    default:
      return program.endsWith("powershell.exe") ? powershell(args.join(" ")) : undefined;
  }
}

/** The installer only leaves a note among these resources, instead of a new version. */
function noteInstallers(resources: string): void {
  childProcess.spawn = new Proxy(childProcess.spawn, {
    apply(spawn, self, args) {
      const [program, switches] = args;
      if (!program.endsWith("-setup.exe")) return Reflect.apply(spawn, self, args);
      writeFileSync(
        join(resources, INSTALLER_NOTE),
        JSON.stringify([basename(program), ...switches]),
      );
      return spawn(process.execPath, ["--version"], { stdio: "ignore" });
    },
  });
}

/** Installers are started only by an app that is installed, and so has resources of its own. */
export function standInForWindowsPrograms(resources: string | undefined): void {
  childProcess.execFile = new Proxy(childProcess.execFile, {
    apply(execFile, self, args) {
      const [program, switches] = args;
      const text = textOf(program, switches);
      if (text === undefined) return Reflect.apply(execFile, self, args);
      if (text === null) setImmediate(args.at(-1), new Error("It ended with code 1"), "", "");
      else {
        const inUtf8 = /65001|UTF8/.test(`${program} ${switches}`);
        setImmediate(args.at(-1), null, inUtf8 ? text : asReadFromOldCodePage(text), "");
      }
    },
  });
  if (resources) noteInstallers(resources);
  syncBuiltinESMExports();
}
