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

/** Nothing has it, or what does rests below another screen and is about to lose it. */
export const isFocusFree = () => document.activeElement?.matches("body, [inert] *") !== false;

/** What is marked `data-autofocus`, which may be the layer itself; else its first control, else the layer. */
function wayIn(layer: HTMLElement): HTMLElement {
  if (layer.matches("[data-autofocus]")) return layer;
  const marked = layer.querySelector<HTMLElement>("[data-autofocus]:not(:disabled)");
  return marked ?? tabStops(layer)[0] ?? layer;
}

export function moveFocusInto(layer: HTMLElement): void {
  if (!layer.contains(document.activeElement)) wayIn(layer).focus({ preventScroll: true });
}

/** Whether the next stop of Tab, or of Shift and Tab, lies within an element that has the focus. */
export function staysWithin(element: HTMLElement, { shiftKey }: { shiftKey: boolean }): boolean {
  const ahead = shiftKey ? Node.DOCUMENT_POSITION_PRECEDING : Node.DOCUMENT_POSITION_FOLLOWING;
  const from = document.activeElement;
  return (
    element.contains(from) &&
    tabStops(element).some((stop) => from && from.compareDocumentPosition(stop) & ahead)
  );
}

/** Turns Tab round where it would leave the layer. */
export function keepTabInside(layer: HTMLElement, event: KeyboardEvent): void {
  if (staysWithin(layer, event)) return;
  event.preventDefault();
  (tabStops(layer).at(event.shiftKey ? -1 : 0) ?? layer).focus();
}

/** A part of a drawing can have the focus too. */
type Focusable = HTMLElement | SVGElement;

const isFocusable = (element: unknown): element is Focusable =>
  element instanceof HTMLElement || element instanceof SVGElement;

/** Of each open layer, the newest last. */
const waysBack = new Map<HTMLElement, Focusable[]>();
/** That of a layer which has just gone. */
let returning: Focusable[] = [];

/**
 * Where the focus can return to, the nearest first: what has it now, what around that can take it, such
 * as its message, the layer around both, and then that layer's own way back, since a dialog that a menu
 * opened outlives the menu. A button that rests has lost the focus; what it opens then belongs to the
 * newest layer.
 */
export function wayBackFromHere(): Focusable[] {
  const { activeElement: focused, body } = document;
  const isLost = focused === body;
  const layers = [...waysBack].reverse();
  const [layer, wayBack] = layers.find(([each]) => isLost || each.contains(focused)) ?? [];
  const near = isLost ? returning : [focused, focused?.parentElement?.closest("[tabindex]")];
  return [...near, layer, ...(wayBack ?? [])].filter(isFocusable);
}

/** For a layer that people leave and enter again: the way back leads to where they last came from. */
export function followWayIn(layer: HTMLElement, wayBack: Focusable[]): void {
  layer.addEventListener("focusin", ({ relatedTarget: from }) => {
    if (isFocusable(from) && !layer.contains(from)) wayBack[0] = from;
  });
}

/** For a layer that opens below another: the focus comes to it when that one goes. */
export function awaitFocus(layer: HTMLElement, above: HTMLElement): void {
  waysBack.get(above)?.unshift(wayIn(layer), layer);
}

/** The returned function gives the focus back, unless something else has taken it by then. */
export function lendFocus(layer: HTMLElement, wayBack: Focusable[]): () => void {
  waysBack.set(layer, wayBack);
  return () => {
    waysBack.delete(layer);
    returning = wayBack;
    queueMicrotask(() => {
      returning = [];
      // What has gone or rests does not take it.
      for (const element of wayBack) {
        if (document.activeElement !== document.body) return;
        element.focus({ preventScroll: true });
      }
    });
  };
}
