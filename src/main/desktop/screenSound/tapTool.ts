import { existsSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";

/** The program that taps the sound of macOS; null where it was not installed. */
export function findTapTool(): string | null {
  try {
    const entry = createRequire(import.meta.url).resolve("audiotee");
    // No program starts from within the app's archive: this one is packed beside it.
    const folder = join(entry, "../../bin").replace(/\bapp\.asar(?=[\\/])/, "app.asar.unpacked");
    const tool = join(folder, "audiotee");
    return existsSync(tool) ? tool : null;
  } catch {
    return null;
  }
}
