// A nebula's chat takes the focus as it opens, unless its person does something else by then.
import { isFocusFree } from "../../foundation/layers/focus";
import { useConstellationsPhase } from "./phase";

/** Where the focus was when somebody began to wait for a constellation. Null while nobody does. */
let waitingFrom: Element | null = null;

export function waitForChat(): () => void {
  waitingFrom = document.activeElement;
  return () => {
    waitingFrom = null;
  };
}

const hasGoneOn = () =>
  waitingFrom !== null && !isFocusFree() && document.activeElement !== waitingFrom;

/** The box that is about to go still has the focus. */
function comesWhileWriting(nebulaId: string): boolean {
  const { place } = useConstellationsPhase.getState();
  const isAsked = !place?.nebulaId || place.nebulaId === nebulaId;
  return !isAsked && document.activeElement?.matches("input, textarea") === true;
}

/** Whether it comes late, or in the place of a nebula that has gone while I wrote there. */
export const stepsInFor = (nebulaId: string) => hasGoneOn() || comesWhileWriting(nebulaId);
