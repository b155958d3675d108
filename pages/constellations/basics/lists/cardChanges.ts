// What I change of my constellations, wherever their cards or menus stand. It shows at once; then what the
// server has by then is what stays.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { showToast } from "../../../foundation/toast";
import { api } from "../client";
import { detailOf, loadConstellation } from "../details";
import { cards, loadCards, reloadLists, useCards } from "./lists";

type Cards = readonly ConstellationCard[];

/** One that is not among the ids stands at the end. */
export function inOrder(all: Cards, ids: readonly string[]): Cards {
  const places = new Map(ids.map((id, place) => [id, place]));
  const placeOf = ({ id }: ConstellationCard) => places.get(id) ?? ids.length;
  return all.toSorted((one, other) => placeOf(one) - placeOf(other));
}

/** The server takes an order of all that I am in, also of those that have come meanwhile. */
export async function saveOrder(ids: readonly string[]): Promise<void> {
  await cards.change("order", {
    show: (old) => inOrder(old, ids),
    send: (newest) => api.order(newest.map(({ id }) => id)),
    tell: showToast,
  });
  await loadCards();
}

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

/** Null ends it. */
export const mute = (id: string, length: "1h" | "forever" | null): Promise<void> =>
  change(`mute ${id}`, id, withPart(id, { muted: length !== null }), () =>
    api.notifySettings(id, { mute: length }),
  );
