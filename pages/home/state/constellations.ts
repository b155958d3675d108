// The ways into constellations that begin outside them.
import { cards, news, pins } from "../../constellations/basics/lists";
import { type CxPlace, enter } from "../../constellations/basics/phase";
import { perSession, sessionStore } from "../../foundation/answers/session";
import { clearTheWay } from "../../foundation/layers/ways";
import { isRestricted } from "./account";

export const useWaysIn = sessionStore(() => ({
  /** The code of an invite. */
  joinCode: null as string | null,
}));

/** Where each nebula that I have heard from lies, by its conversation. */
export const nebulaChats = perSession(() => new Map<string, CxPlace>());

/** An account that its family manages has none. */
const unlessRestricted = (load: () => Promise<void>) => async () => {
  if (!isRestricted()) await load();
};

export const loadCards = unlessRestricted(cards.load);
export const loadPins = unlessRestricted(pins.load);
export const loadNews = unlessRestricted(news.load);

/** The one way in, from wherever its person is. The night grows from what was pressed. */
export function enterPlace(place: CxPlace, from: Element | null = null): void {
  if (isRestricted()) return;
  clearTheWay(async () => {
    if (document.fullscreenElement) await document.exitFullscreen().catch(() => {});
    enter(from, place);
  });
}
