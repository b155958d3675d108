// Glows, who is free to hang, birthdays and broadcasts: the page's one copy of them.
import { create } from "zustand";
import type { SocialState } from "../../../bridge/records/SocialState";
import { nimbro } from "../../foundation/bridge";
import { paced } from "../../foundation/paced";
import { reuse } from "../../foundation/reuse";

export const GLOW_MAX = 5;
export const HANG_MINUTES = 60;
const REFRESH_MS = 240_000;

export const EMPTY_SOCIAL: SocialState = {
  glows: {},
  hanging: [],
  myHang: null,
  birthdays: [],
  broadcasts: [],
  shareBirthday: false,
};

/** What a reload leaves as it was stays the same object: `useSocial(({ glows }) => glows[id])`. */
export const useSocial = create<SocialState>(() => EMPTY_SOCIAL);

/** One run of the sync. An answer that an earlier one asked for is dropped. */
interface Sync {
  request?: Promise<void>;
  /** I changed something that the request on its way may not know of. */
  patched?: boolean;
  onLoaded?: (state: SocialState) => void;
}

let sync: Sync = {};

async function load(asker: Sync): Promise<void> {
  do {
    asker.patched = false;
    const result = await nimbro.social.get().catch(() => null);
    if (asker !== sync) return;
    if (result?.ok) {
      useSocial.setState((state) => reuse(state, { ...EMPTY_SOCIAL, ...result.data }), true);
      asker.onLoaded?.(useSocial.getState());
    }
  } while (asker.patched);
  asker.request = undefined;
}

/** Joins the request that is on its way, if there is one. Never fails. */
export function refreshSocial(): Promise<void> {
  sync.request ??= load(sync);
  return sync.request;
}

/** Shows a change of mine at once. Each field given takes the place of that whole field. */
export function patchSocial(change: Partial<SocialState>): void {
  sync.patched = true;
  useSocial.setState(change);
}

/** Keeps the store current until its end, which empties it. */
export function startSocialSync(onLoaded?: Sync["onLoaded"]): () => void {
  sync = { onLoaded };
  const life = new AbortController();
  const refreshPaced = paced(refreshSocial, life.signal);
  const refreshSoon = () => {
    if (!sync.request) refreshPaced();
  };

  refreshSoon();
  const timer = setInterval(refreshSoon, REFRESH_MS);
  window.addEventListener("focus", refreshSoon);
  const stopEvents = nimbro.onEvent(({ type }) => {
    if (type === "social:changed") refreshSoon();
  });

  return () => {
    life.abort();
    clearInterval(timer);
    window.removeEventListener("focus", refreshSoon);
    stopEvents();
    sync = {};
    useSocial.setState(EMPTY_SOCIAL, true);
  };
}

/** Of a free-to-hang period: never less than one, never more than it can last. */
export const minutesLeft = (until: string, now: number) =>
  Math.min(HANG_MINUTES, Math.max(1, Math.ceil((Date.parse(until) - now) / 60_000)));
