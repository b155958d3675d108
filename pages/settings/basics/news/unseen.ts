// Which release notes somebody has not seen yet on this computer.
import { isWeb } from "../../../foundation/platform";
import { readMark, writeMark } from "../../../foundation/storage";
import { type AppKind, WHATS_NEW, type WhatsNewEntry } from "./notes";

const SEEN_KEY = "nimbro.whatsNew.seen";
const ENTRIES_MAX = 3;
const KIND: AppKind = isWeb ? "web" : "desktop";

const numbersOf = (version: string) =>
  version.split(".").map((part) => Number(/^\d+/.exec(part)?.[0] ?? 0));

/** Below 0 when `a` is the older one, 0 when they are the same. */
export function compareVersions(a: string, b: string): -1 | 0 | 1 {
  const [one, other] = [numbersOf(a), numbersOf(b)];
  for (let place = 0; place < Math.max(one.length, other.length); place++) {
    const [left = 0, right = 0] = [one[place], other[place]];
    if (left !== right) return left < right ? -1 : 1;
  }
  return 0;
}

export const latestWhatsNew = (): string | undefined => WHATS_NEW[0]?.version;

/** Without a version that was seen, only the newest entry. */
export function whatsNewFor(
  app: AppKind,
  seen: string | null,
  notes: WhatsNewEntry[] = WHATS_NEW,
): WhatsNewEntry[] {
  const unseen =
    seen === null
      ? notes.slice(0, 1)
      : notes.filter(({ version }) => compareVersions(version, seen) > 0);
  return unseen
    .slice(0, ENTRIES_MAX)
    .map((entry) => ({
      ...entry,
      items: entry.items.filter(({ on }) => on?.includes(app) ?? true),
    }))
    .filter(({ items }) => items.length > 0);
}

export const pendingWhatsNew = () => whatsNewFor(KIND, readMark(SEEN_KEY));

/** The newest notes, seen or not. */
export const allWhatsNew = () => whatsNewFor(KIND, null);

export function markWhatsNewSeen(): void {
  const latest = latestWhatsNew();
  if (latest) writeMark(SEEN_KEY, latest);
}
