// Glows, who is free to hang, birthdays and broadcasts: the page's one copy of them.
import type { SocialState } from "../../../bridge/records/SocialState";
import { paced } from "../../foundation/answers/paced";
import { reuse } from "../../foundation/answers/reuse";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { perSession, sessionStore } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { MINUTE_MS } from "../../foundation/time/zones";
import { askFor } from "../../home/basics/headStart";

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
export const useSocial = sessionStore<SocialState>(() => EMPTY_SOCIAL);

const sync = perSession((ended) => ({
  refresh: paced(social.load, ended),
  onLoaded: (_: SocialState): void => {},
}));

const social = serverCopy(useSocial, {
  ask: () => askFor("social"),
  take: (old, data) => reuse(old, data),
  onAnswer(answer) {
    if (answer.ok) sync().onLoaded(useSocial.getState());
  },
});

/** For whatever may have changed it, however often. */
export const refreshSocial = () => sync().refresh();

/** For what I change: `changeSocial("hang", { show: withoutHang, send: nimbro.social.stopHang })`. */
export const changeSocial = social.change;

/** Keeps the store current until its end. `onLoaded` hears of each state from the server. */
export function startSocialSync(onLoaded: (state: SocialState) => void): () => void {
  sync().onLoaded = onLoaded;
  refreshSocial();
  const timer = setInterval(refreshSocial, REFRESH_MS);
  window.addEventListener("focus", refreshSocial);
  const stopEvents = nimbro.onEvent((event) => {
    const isBack = event.type === "connection" && event.connected;
    if (isBack || event.type === "social:changed") refreshSocial();
  });
  return () => {
    clearInterval(timer);
    window.removeEventListener("focus", refreshSocial);
    stopEvents();
  };
}

/** What is left of a free-to-hang period, never more than it can last; null once it is over. */
export function minutesToHang(until: string, now: number): number | null {
  const minutes = Math.ceil((Date.parse(until) - now) / MINUTE_MS);
  return minutes > 0 ? Math.min(HANG_MINUTES, minutes) : null;
}
