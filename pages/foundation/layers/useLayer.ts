import { type RefObject, use, useLayoutEffect, useRef, useState } from "react";
import { useAfterChange } from "../useAfterChange";
import { Covered } from "./Coverable";
import { awaitFocus, followWayIn, lendFocus, moveFocusInto, wayBackFromHere } from "./focus";
import { addLayer, type LayerOptions, layerAbove } from "./stack";
import { takeKeysMeantFor } from "./strayKeys";

let opened = 0;

/** More than ever open. */
const ON_TOP = 1e9;

/**
 * Makes a component a layer for as long as it is drawn: Escape goes to the newest layer alone, a
 * press outside closes it, and the focus returns to where it was. It goes when its screen does. The ref
 * goes on its element; a layer that leaves the ref unused hears only of Escape.
 */
export function useLayer<Box extends HTMLElement = HTMLDivElement>(
  options: LayerOptions,
): RefObject<Box | null> {
  const ref = useRef<Box>(null);
  // Taken while drawing: effects run from the inside out, and after a field has taken the focus.
  const [{ rank, wayBack }] = useState(() => ({
    rank: options.beside ? 0 : ++opened + (options.onTop ? ON_TOP : 0),
    wayBack: wayBackFromHere(),
  }));

  const latest = useRef(options);
  useLayoutEffect(() => {
    latest.current = options;
  });

  useLayoutEffect(() => {
    const element = ref.current;
    const layer = { rank, element, options: () => latest.current };
    const remove = addLayer(layer);
    const giveFocusBack = element && lendFocus(element, wayBack);
    const { holdsFocus, takesFocus } = latest.current;
    if (element && (holdsFocus || takesFocus)) {
      const above = layerAbove(layer);
      if (!above) moveFocusInto(element);
      else if (above.element) awaitFocus(element, above.element);
    }
    if (element && latest.current.beside) followWayIn(element, wayBack);
    return () => {
      if (element) takeKeysMeantFor(element);
      remove();
      giveFocusBack?.();
    };
  }, [rank, wayBack]);

  const covered = use(Covered);
  useAfterChange(covered, (isFirst) => {
    const { beside, staysOnPress, onClose } = options;
    if (covered && !isFirst && ref.current && !beside && !staysOnPress) onClose();
  });

  return ref;
}

/** For what draws nothing, such as a drag: Escape is for it until the function that comes back is called. */
export const takeEscape = (onEscape: () => void): (() => void) =>
  addLayer({ rank: ++opened, element: null, options: () => ({ onClose: onEscape }) });
