import { createHash } from "node:crypto";
import { mkdirSync, readdirSync, rmSync, statSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { isText } from "../../../../bridge/checks";

const KEPT_MS = 86_400_000;

const KINDS = [
  { prefix: "data:image/png;base64,", start: [137, 80, 78, 71], ending: ".png" },
  { prefix: "data:image/jpeg;base64,", start: [255, 216, 255], ending: ".jpg" },
];

let isTidied = false;

function removeOld(path: string): void {
  try {
    if (Date.now() - statSync(path).mtimeMs > KEPT_MS) rmSync(path);
  } catch {
    // Another run may have been faster, or a toast still shows it.
  }
}

function toastFolder(): string {
  const path = join(tmpdir(), "nimbro-toasts");
  // Each time: Windows may have tidied the folder away since.
  mkdirSync(path, { recursive: true });
  if (isTidied) return path;
  isTidied = true;
  for (const name of readdirSync(path)) removeOld(join(path, name));
  return path;
}

/** One that lies there already is only marked as new: Windows may be reading it for another toast. */
function keep(path: string, bytes: Buffer): void {
  const now = new Date();
  if (statSync(path, { throwIfNoEntry: false })?.size === bytes.length) utimesSync(path, now, now);
  else writeFileSync(path, bytes);
}

/** The address of the file in which the picture lies now; null for anything but a PNG or JPEG. */
export function savePicture(address: unknown, longest: number): string | null {
  if (!isText(address, longest)) return null;
  const kind = KINDS.find(({ prefix }) => address.startsWith(prefix));
  const content = address.slice(kind?.prefix.length);
  if (!kind || /[^A-Za-z0-9+/=]/.test(content)) return null;
  const bytes = Buffer.from(content, "base64");
  if (kind.start.some((byte, at) => bytes[at] !== byte)) return null;

  try {
    // The same face always lies in the same file.
    const name = createHash("sha1").update(bytes).digest("hex");
    const path = join(toastFolder(), name + kind.ending);
    keep(path, bytes);
    return pathToFileURL(path).href;
  } catch {
    return null;
  }
}
