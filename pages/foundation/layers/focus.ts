const CONTROLS =
  "a[href], button, input, select, textarea, summary, [tabindex], [contenteditable], [controls]";

/** Of a group of radio buttons, Tab stops only at the chosen one. */
const isPassedOver = (control: Element, all: Element[]) =>
  control instanceof HTMLInputElement &&
  control.type === "radio" &&
  !control.checked &&
  all.some(
    (other) => other instanceof HTMLInputElement && other.name === control.name && other.checked,
  );

function tabStops(within: HTMLElement): HTMLElement[] {
  const all = [...within.querySelectorAll<HTMLElement>(CONTROLS)];
  return all.filter(
    (control) =>
      !control.matches(':disabled, [tabindex="-1"]') &&
      !control.closest("[inert]") &&
      control.checkVisibility({ visibilityProperty: true }) &&
      !isPassedOver(control, all),
  );
}

/** To the control marked `data-autofocus`, else to the first one, else to the layer itself. */
export function moveFocusInto(layer: HTMLElement): void {
  if (layer.contains(document.activeElement)) return;
  const marked = layer.querySelector<HTMLElement>("[data-autofocus]:not(:disabled)");
  (marked ?? tabStops(layer)[0] ?? layer).focus({ preventScroll: true });
}

/** Turns Tab round where it would leave the layer. */
export function keepTabInside(layer: HTMLElement, event: KeyboardEvent): void {
  const stops = event.shiftKey ? tabStops(layer).reverse() : tabStops(layer);
  const ahead = event.shiftKey
    ? Node.DOCUMENT_POSITION_PRECEDING
    : Node.DOCUMENT_POSITION_FOLLOWING;
  const from = document.activeElement;
  const staysInside =
    from &&
    layer.contains(from) &&
    stops.some((stop) => from.compareDocumentPosition(stop) & ahead);
  if (staysInside) return;
  event.preventDefault();
  (stops[0] ?? layer).focus();
}

const waysBack = new WeakMap<Element, HTMLElement[]>();

/**
 * Where the focus can return to, the nearest first. A dialog that a menu opened outlives that menu,
 * and so inherits the menu's own way back.
 */
export function wayBackFromHere(): HTMLElement[] {
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement)) return [];
  let around: Element | null = focused;
  while (around && !waysBack.has(around)) around = around.parentElement;
  return [focused, ...((around && waysBack.get(around)) ?? [])];
}

/** For a layer that people leave and enter again: the way back leads to where they last came from. */
export function followWayIn(layer: HTMLElement, wayBack: HTMLElement[]): void {
  layer.addEventListener("focusin", ({ relatedTarget: from }) => {
    if (from instanceof HTMLElement && !layer.contains(from)) wayBack[0] = from;
  });
}

/** The returned function gives the focus back, unless something else has taken it by then. */
export function lendFocus(layer: HTMLElement, wayBack: HTMLElement[]): () => void {
  waysBack.set(layer, wayBack);
  return () =>
    queueMicrotask(() => {
      if (document.activeElement !== document.body) return;
      wayBack.find((element) => element.isConnected)?.focus({ preventScroll: true });
    });
}
