// Steam notes in the registry which game it runs.
import { cleanGameName } from "../../../../bridge/gameNames";
import { powershell, registryValue } from "./commands";

const STEAM = "HKCU\\Software\\Valve\\Steam";

/** The last name found: to ask for one takes a while. */
let known = { key: "", name: "" };

async function nameAt(key: string): Promise<string | null> {
  if (known.key === key && known.name) return known.name;
  const answer = await registryValue(key, "Name");
  const written = /^[ \t]*Name[ \t]+REG_SZ[ \t]+(\S.*)/im.exec(answer)?.[1];
  if (!written) return null;
  // `reg` has written it in a code page of old, where "™" may have become a "T" like any other.
  const path = key.replace("HKCU", "HKCU:");
  known = { key, name: await powershell(`(Get-ItemProperty -LiteralPath '${path}').Name`) };
  // PowerShell may be slow while a game starts, or forbidden.
  return known.name || (/\uFFFD|[a-z]T\b/.test(written) ? null : written);
}

export async function steamGame(): Promise<string | null> {
  const answer = await registryValue(STEAM, "RunningAppID");
  const id = Number.parseInt(
    /RunningAppID\s+REG_DWORD\s+0x([\da-f]+)/i.exec(answer)?.[1] ?? "",
    16,
  );
  return id ? cleanGameName(await nameAt(`${STEAM}\\Apps\\${id}`)) : null;
}
