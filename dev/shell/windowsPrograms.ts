// The two programs of Windows that the update client starts, stood in for. An installer is any file
// here: its first line names who signed it, and starting it leaves a note instead of a new version.
import programs from "node:child_process";
import { readFileSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";

/** Among the installed app's resources, since it has to outlast the app. */
export const INSTALLER_NOTE = "installer-started.json";

const SIGNATURE_QUESTION = /Get-AuthenticodeSignature -LiteralPath '(.+)' \|/;

function signatureOf(Path: string): string {
  const [Subject] = readFileSync(Path, "latin1").split("\n", 1);
  return JSON.stringify({ Status: 0, Path, SignerCertificate: { Subject } });
}

export function standInForWindowsPrograms(resources: string): void {
  programs.execFile = new Proxy(programs.execFile, {
    apply(execFile, self, args) {
      const path = SIGNATURE_QUESTION.exec(String(args[1]))?.[1];
      if (!path) return Reflect.apply(execFile, self, args);
      setImmediate(args.at(-1), null, signatureOf(path), "");
    },
  });
  programs.spawn = new Proxy(programs.spawn, {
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
