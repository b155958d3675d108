// The layers that are open, and the page's only listeners for Escape and for presses outside.
import { keepTabInside } from "./focus";

export interface Layer {
  /** The higher, the newer. */
  rank: number;
  element: HTMLElement | null;
  options: () => LayerOptions;
}

export interface LayerOptions {
  /** Asked for by Escape and by a press outside. The layer stays until its owner removes it. */
  onClose: () => void;
  /** It takes the focus when it opens, and Tab goes round inside it. */
  holdsFocus?: boolean;
  /** Its parent is a backdrop: only a press on that closes it, and none reaches an older layer. */
  modal?: boolean;
  /** The button that opens and closes it: a press there is not outside. */
  anchor?: Element | null;
}

/** The newest first. */
let layers: Layer[] = [];

export const isNewest = (layer: Layer) => layers[0] === layer;

function onKeyDown(event: KeyboardEvent): void {
  // While a character is being composed, the keys belong to the input method.
  if (event.isComposing) return;
  if (event.key === "Escape") {
    // The open list of a select closes first, and by itself.
    if (event.target instanceof HTMLOptionElement) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    // A key that is held down would close one layer after the other.
    if (!event.repeat) layers[0]?.options().onClose();
  } else if (event.key === "Tab") {
    const layer = layers.find(
      ({ element, options }) => options().holdsFocus || element?.contains(document.activeElement),
    );
    if (layer?.element && layer.options().holdsFocus) keepTabInside(layer.element, event);
  }
}

/** Closes the layers above the one that was pressed. */
function onPress(event: PointerEvent): void {
  const target = event.target as Node;
  const newest = layers.find(({ element }) => element);
  for (const layer of layers) {
    const { element } = layer;
    const { onClose, modal, anchor } = layer.options();
    if (!element) continue;
    if (element.contains(target) || anchor?.contains(target)) return;
    if (!modal) {
      onClose();
      continue;
    }
    if (target === element.parentElement) {
      // The press would take the focus from where the layer leaves it.
      event.preventDefault();
      if (layer === newest) onClose();
    }
    return;
  }
}

/** Lifts each layer that its styles would leave under an older one, such as a dialog that a card opens. */
function restack(): void {
  let highest = 0;
  for (const { element, options } of layers.toReversed()) {
    const surface = options().modal ? element?.parentElement : element;
    const level = surface && Number(getComputedStyle(surface).zIndex);
    if (!level) continue;
    highest = Math.max(level, highest + 1);
    if (highest > level) surface.style.zIndex = String(highest);
  }
}

export function addLayer(layer: Layer): () => void {
  layers = [...layers, layer].sort((one, other) => other.rank - one.rank);
  if (layers.length > 1) restack();
  window.addEventListener("keydown", onKeyDown, true);
  window.addEventListener("pointerdown", onPress, true);
  return () => {
    layers = layers.filter((each) => each !== layer);
    if (layers.length > 0) return;
    window.removeEventListener("keydown", onKeyDown, true);
    window.removeEventListener("pointerdown", onPress, true);
  };
}
