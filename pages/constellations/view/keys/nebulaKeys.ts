// From nebula to nebula by the keyboard, wherever in an open constellation the focus is.

import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { LIST_STEPS } from "../../../foundation/arrowSteps";
import { isCovered, openLayers } from "../../../foundation/layers/stack";
import { detailOf } from "../../basics/details";
import { hasNews } from "../../basics/lists/notify";
import { openNebula } from "../../basics/nebulas/nebulas";
import { sidebarOrder } from "../../basics/nebulas/order";
import { goTo, useConstellationsPhase } from "../../basics/ways/phase";
import { moveByKey } from "../order/moveByKey";

/** What is open over the page has the keys for itself. */
const isUnderSomething = () =>
  isCovered() || openLayers().some(({ element, options }) => element && !options().beside);

/** The next in the order of the sidebar, round and round. */
function nebulaBeside(constellationId: string, step: number, onlyNews: boolean) {
  const { phase, nebulaId } = useConstellationsPhase.getState();
  const detail = detailOf(constellationId);
  if (!detail || phase === "return") return;
  const openId = openNebula(detail, nebulaId)?.id;
  const nebulas = sidebarOrder(detail);
  const from = nebulas.findIndex(({ id }) => id === openId);
  const isWanted = (nebula: Nebula) => !onlyNews || hasNews(nebula, detail, openId);
  return nebulas
    .flatMap((_, index) => nebulas.at((from + step * (index + 1)) % nebulas.length) ?? [])
    .find(isWanted);
}

/**
 * Alt with the arrows up and down leads on. With Shift it moves the row that has the focus, or else leads
 * only to where there is news.
 */
export function followNebulaKeys(constellationId: string): () => void {
  function onKeyDown(event: KeyboardEvent): void {
    const { altKey, ctrlKey, metaKey, shiftKey, defaultPrevented } = event;
    const step = LIST_STEPS.get(event.key);
    if (!step || !altKey || ctrlKey || metaKey || defaultPrevented || isUnderSomething()) return;
    if (shiftKey && moveByKey(step)) {
      event.preventDefault();
      return;
    }
    const next = nebulaBeside(constellationId, step, shiftKey);
    if (!next) return;
    event.preventDefault();
    goTo({ constellationId, nebulaId: next.id });
  }
  window.addEventListener("keydown", onKeyDown);
  return () => window.removeEventListener("keydown", onKeyDown);
}
