// Browsers ring whatever a script focuses once somebody has typed, even if it is the pointer that has
// pressed since. After a line in a chat, each menu would open with a ring that follows the pointer.

/** They show the focus in a way of their own, always. */
const FIELDS = "input, textarea, select, [contenteditable]";

/** What gets the focus by the pointer goes without a ring until a key is pressed. */
export function startPointerFocus(): void {
  let isPointing = false;
  let ringless: HTMLElement | null = null;

  function mark(element: HTMLElement | null): void {
    delete ringless?.dataset.pointed;
    ringless = element;
    if (element) element.dataset.pointed = "";
  }

  const options = { capture: true, passive: true };
  addEventListener("pointerdown", () => (isPointing = true), options);
  addEventListener(
    "keydown",
    () => {
      isPointing = false;
      mark(null);
    },
    options,
  );
  addEventListener("focusin", ({ target }) => {
    const isMeant = isPointing && target instanceof HTMLElement && !target.matches(FIELDS);
    mark(isMeant ? target : null);
  });
}
