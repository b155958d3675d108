// For a button that goes with what it is pressed for: the keyboard goes on from beside it.

/** To the next item of the list or table, else to the one before. */
export function passFocusOn(button: HTMLElement): void {
  const item = button.closest("li, tr");
  const others = [item?.nextElementSibling, item?.previousElementSibling];
  const next = others
    .map((other) => other?.querySelector<HTMLElement>("button:not(:disabled, [aria-hidden])"))
    .find((other) => other);
  next?.focus();
}

/** To what stays around it, while a request is out: a second Enter must not do the same to the next. */
export const passFocusUp = (button: HTMLElement) =>
  button.parentElement?.closest<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });
