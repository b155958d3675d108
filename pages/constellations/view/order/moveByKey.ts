import { flushSync } from "react-dom";
import { slidesOf } from "../../../foundation/motion/slide";
import { reveal } from "../../../foundation/reveal";
import { detailOf } from "../../basics/details";
import { rowKey, sameRows, stepNebula } from "../../basics/nebulas/order";
import { can } from "../../basics/rights";
import { useConstellationsPhase } from "../../basics/ways/phase";
import { drawnRow } from "./places";
import { saveRows, shownRows } from "./saveRows";

/** In its row, the nebula's own button is the first. */
const buttonIn = (row: HTMLElement | null) => row?.querySelector("button");

/** Where it has come to. */
function focusRow(row: HTMLElement | null): void {
  // It is to be seen where it stands, not where it slides from.
  const slides = row ? slidesOf(row) : [];
  for (const slide of slides) slide.finish();
  buttonIn(row)?.focus();
  reveal(row);
  for (const slide of slides) slide.play();
}

/**
 * Moves the nebula whose button has the focus one place up or down. False when there is none, or I may not:
 * then the key is for something else.
 */
export function moveByKey(direction: -1 | 1): boolean {
  const { activeElement: focused } = document;
  const focusedRow = focused?.closest<HTMLElement>("[data-row]") ?? null;
  const key = focusedRow?.dataset.row;
  const { place } = useConstellationsPhase.getState();
  const detail = place && detailOf(place.constellationId);
  if (!key || !buttonIn(focusedRow)?.contains(focused)) return false;
  if (!detail || !can(detail, "manageNebulas")) return false;

  const rows = shownRows(detail);
  const row = rows.find((each) => rowKey(each) === key);
  if (row?.kind !== "neb") return false;
  const next = stepNebula(rows, row.id, direction);
  if (!sameRows(next, rows)) {
    flushSync(() => void saveRows(detail, next, row));
    focusRow(drawnRow(document, key));
  }
  return true;
}
