// The first half of a double click may close a menu, open a dialog or take a row out of a list. The
// second would then press what lies there by now: the next row's ×, or a link behind the menu.

const CONTROLS = "button, a, label, input, select, textarea";
const STEPS = ["mousedown", "mouseup", "click", "dblclick"] as const;

const controlAt = ({ target }: Event) => target instanceof Element && target.closest(CONTROLS);

/** The second half of a double click is for the control that the first has pressed, or for nobody. */
export function startDoubleClicks(): void {
  let pressed: ReturnType<typeof controlAt> = null;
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
  for (const step of STEPS) addEventListener(step, onStep, true);
}
