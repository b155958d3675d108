// Where the float lies: it belongs to this computer.
import { create } from "zustand";
import { isRecord } from "../../../bridge/checks";
import type { Point } from "../../foundation/layers/placement";
import { readStored, writeStored } from "../../foundation/storage";

const FLOAT_POS_KEY = "nimbro.callFloat.pos";
const MARGIN = 8;
/** Let go as near as this to where it stands by itself, it stands there again. */
const NEAR = 24;

function loadFloatPos(): Point | null {
  const stored = readStored(FLOAT_POS_KEY);
  if (!isRecord(stored)) return null;
  const { x, y } = stored;
  return typeof x === "number" && typeof y === "number" ? { x, y } : null;
}

/** Null while it stands by itself. */
export const useFloatPlace = create<{ at: Point | null }>(() => ({ at: loadFloatPos() }));

function isNearOwnPlace(box: HTMLElement): boolean {
  const { left, top } = box.getBoundingClientRect();
  const { cssText } = box.style;
  box.style.cssText = "";
  const own = box.getBoundingClientRect();
  box.style.cssText = cssText;
  return Math.hypot(left - own.left, top - own.top) <= NEAR;
}

export function dropFloat(box: HTMLElement): void {
  if (isNearOwnPlace(box)) useFloatPlace.setState({ at: null });
  writeStored(FLOAT_POS_KEY, useFloatPlace.getState().at);
}

const held = (value: number, room: number) => Math.min(Math.max(value, MARGIN), room - MARGIN);

export function moveFloat({ x, y }: Point, box: Element): void {
  const { width, height } = box.getBoundingClientRect();
  const at = { x: held(x, innerWidth - width), y: held(y, innerHeight - height) };
  useFloatPlace.setState({ at });
}
