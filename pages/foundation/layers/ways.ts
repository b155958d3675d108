// The ways from outside to what lies under the open layers.
import { flushSync } from "react-dom";
import { sessionStore } from "../answers/session";
import { isInField, type Layer, openLayers } from "./stack";

/** Set while somebody is asked whether their words may go. `discard` lets them, and goes on. */
export const useDiscarding = sessionStore(() => ({ discard: null as (() => void) | null }));

/** Some fields hand over what was typed only once they are left. Their writer stays in them here. */
function settleField(place: ParentNode): void {
  const { activeElement: field } = document;
  if (!isInField() || !(field instanceof HTMLElement) || !place.contains(field)) return;
  flushSync(() => field.blur());
  field.focus({ preventScroll: true });
}

/**
 * Whether somebody has written there what would be lost. Where words have still to be sent or saved,
 * an element of the layer that holds them says so with `data-written`.
 */
export function hasWritten(place: ParentNode = document): boolean {
  settleField(place);
  return place.querySelector("[data-written=true]") !== null;
}

/** Has whoever has written there agree first that it goes. */
export function giveUpWords(place: ParentNode, go: () => void): void {
  if (hasWritten(place)) useDiscarding.setState({ discard: go });
  else go();
}

const makesWay = ({ element, options }: Layer) => {
  const { beside, staysOnPress, onLeave } = options();
  return element !== null && !beside && (!staysOnPress || onLeave !== undefined);
};

/**
 * Has the open layers close by themselves, the newest first, and then goes. Whoever would rather keep
 * what they have written there goes nowhere. A way that leads to a layer names something in it.
 */
export function clearTheWay(go: () => void, to: Element | null = null): void {
  // What is closing already has gone then.
  flushSync(() => {});
  const newest = openLayers().find(makesWay);
  if (!newest?.element || newest.element.contains(to)) {
    go();
    return;
  }

  const { onLeave } = newest.options();
  const goOn = () => clearTheWay(go, to);
  const close = () => {
    flushSync(() => newest.options().onClose());
    if (!openLayers().includes(newest)) goOn();
  };
  if (onLeave) onLeave(goOn);
  else giveUpWords(newest.element, close);
}
