import { useRef } from "react";
import { useAfterChange } from "../useAfterChange";
import { isFocusFree, moveFocusInto } from "./focus";

/** Whoever has pressed a button that goes with its step is led into what takes its place. */
export function useStepFocus(step: unknown) {
  const box = useRef<HTMLDivElement>(null);
  useAfterChange(step, (isFirst) => {
    if (!isFirst && box.current && isFocusFree()) moveFocusInto(box.current);
  });
  return box;
}
