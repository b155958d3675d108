// Where the float lies: it belongs to this computer.
import { create } from "zustand";
import { isRecord } from "../../../bridge/checks";
import type { Point } from "../../foundation/layers/placement";
import { readStored, writeStored } from "../../foundation/storage";

const FLOAT_POS_KEY = "nimbro.callFloat.pos";
const MARGIN = 8;

function loadFloatPos(): Point | null {
  const stored = readStored(FLOAT_POS_KEY);
  if (!isRecord(stored)) return null;
  const { x, y } = stored;
  return typeof x === "number" && typeof y === "number" ? { x, y } : null;
}

/** Null until it is dragged for the first time. */
export const useFloatPlace = create<{ at: Point | null }>(() => ({ at: loadFloatPos() }));

export const storeFloatPos = () => writeStored(FLOAT_POS_KEY, useFloatPlace.getState().at);

const held = (value: number, room: number) => Math.min(Math.max(value, MARGIN), room - MARGIN);

export function moveFloat({ x, y }: Point, box: Element): void {
  const { width, height } = box.getBoundingClientRect();
  const at = { x: held(x, innerWidth - width), y: held(y, innerHeight - height) };
  useFloatPlace.setState({ at });
}
