// What I change of my constellations, wherever their cards or menus stand. It shows at once; then what the
// server has by then is what stays.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { ConstellationCard } from "../../../bridge/records/constellations/ConstellationCard";
import { showToast } from "../../foundation/toast";
import { api } from "./client";
import { detailOf, loadConstellation } from "./details";
import { cards, reloadLists, useCards } from "./lists";

type Cards = readonly ConstellationCard[];

/** Those at the front of the sidebar, in their order. */
export const pinnedOf = (all: Cards): Cards =>
  all
    .filter(({ sidebarPin }) => sidebarPin !== null)
    .toSorted((one, other) => Number(one.sidebarPin) - Number(other.sidebarPin));

const idsOf = (all: Cards) => all.map(({ id }) => id);

/** `record` names what the server keeps as one. `show` gives back the very card that it leaves as it is. */
async function change(
  record: string,
  id: string,
  show: (card: ConstellationCard) => ConstellationCard,
  send: (newest: Cards) => Promise<ApiResult<unknown>>,
): Promise<void> {
  const answer = await cards.change(record, {
    show: (old) => old.map(show),
    send,
    tell: (message) => showToast(message || "That didn’t work. Try again."),
  });
  if (!answer) return;
  reloadLists();
  if (detailOf(id)) void loadConstellation(id);
}

const withPart = (id: string, part: Partial<ConstellationCard>) => (card: ConstellationCard) =>
  card.id === id ? { ...card, ...part } : card;

export function pinToFront(id: string, on: boolean): Promise<void> {
  const last = pinnedOf(useCards.getState()).at(-1)?.sidebarPin ?? -1;
  const sidebarPin = on ? last + 1 : null;
  return change("sidebarPins", id, withPart(id, { sidebarPin }), () => api.sidebarPin(id, on));
}

/** To the left or to the right, among those that are pinned. */
export function moveAtFront(id: string, step: -1 | 1): Promise<void> {
  const ids = idsOf(pinnedOf(useCards.getState()));
  const from = ids.indexOf(id);
  const order = ids.toSpliced(from, 1).toSpliced(from + step, 0, id);
  // One that has been unpinned meanwhile stays so.
  const show = (card: ConstellationCard) =>
    card.sidebarPin !== null && order.includes(card.id)
      ? { ...card, sidebarPin: order.indexOf(card.id) }
      : card;
  return change("sidebarPins", id, show, (newest) => api.orderSidebarPins(idsOf(pinnedOf(newest))));
}

export const markRead = (id: string): Promise<void> =>
  change(`read ${id}`, id, withPart(id, { unreadCount: 0, mentionCount: 0 }), () =>
    api.readAll(id),
  );

export const mute = (id: string, on: boolean): Promise<void> =>
  change(`mute ${id}`, id, withPart(id, { muted: on }), () =>
    api.notifySettings(id, { mute: on ? "1h" : null }),
  );
