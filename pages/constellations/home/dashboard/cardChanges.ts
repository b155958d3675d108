// What I change of my constellations where they show side by side.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { showToast } from "../../../foundation/toast";
import { api } from "../../basics/client";
import { SIDEBAR_PINS_MAX } from "../../basics/kinds";
import { cards, loadCards, reloadLists, useCards } from "../../basics/lists";

/** Whatever comes of it, the cards then show what the server has. */
export async function changeCards(call: Promise<ApiResult<unknown>>): Promise<void> {
  await cards.write(call, showToast);
  await loadCards();
}

const isPinned = ({ sidebarPin }: ConstellationCard) => sidebarPin !== null;

export function toggleSidebarPin(card: ConstellationCard): void {
  const isFull = useCards.getState().filter(isPinned).length >= SIDEBAR_PINS_MAX;
  if (isFull && !isPinned(card)) {
    showToast(`You can pin up to ${SIDEBAR_PINS_MAX}. Unpin one to make room for ${card.name}.`);
    return;
  }
  void changeCards(api.sidebarPin(card.id, !isPinned(card)));
}

export async function markRead({ id }: ConstellationCard): Promise<void> {
  await changeCards(api.readAll(id));
  reloadLists();
}

type Cards = readonly ConstellationCard[];

/** One that is not among the ids stands at the end. */
export function inOrder(list: Cards, ids: readonly string[]): Cards {
  const places = new Map(ids.map((id, place) => [id, place]));
  const placeOf = ({ id }: ConstellationCard) => places.get(id) ?? ids.length;
  return list.toSorted((one, other) => placeOf(one) - placeOf(other));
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
