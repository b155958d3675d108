// The first half of a double click may close a menu, open a dialog or take a row out of a list. The
// second would then press what lies there by now: the next row's ×, or a link behind the menu.

/** Beside the real ones, what is marked as one: a box that can be pressed and has buttons of its own. */
const CONTROLS = "button, a, label, input, select, textarea, [data-pressable]";
const STEPS = ["mousedown", "mouseup", "click", "dblclick"] as const;

const controlAt = ({ target }: Event) =>
  target instanceof Element ? target.closest(CONTROLS) : null;

/** The second half of a double click is for the control that the first has pressed, or for nobody. */
export function startDoubleClicks(): void {
  let pressed: Element | null = null;
  let isAstray = false;

  function onStep(event: MouseEvent): void {
    const isSecondHalf = event.detail > 1;
    if (event.type === "mousedown") {
      isAstray = isSecondHalf && controlAt(event) !== pressed;
      if (!isSecondHalf) pressed = controlAt(event);
    }
    if (!isAstray || !isSecondHalf) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  // A control that rests hears nothing of a press. The focus stays where it is, such as in the box whose
  // text the first half has sent; and once the control wakes, the next of several quick presses counts.
  function onPointerDown(event: PointerEvent): void {
    const control = controlAt(event);
    if (!control?.matches(":disabled")) return;
    pressed = control;
    event.preventDefault();
  }

  addEventListener("pointerdown", onPointerDown, true);
  for (const step of STEPS) addEventListener(step, onStep, true);
}
