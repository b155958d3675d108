/** For a button that goes with its item of a list: one beside it takes the focus. */
export function passFocusOn(button: HTMLElement): void {
  const item = button.closest("li");
  const others = [item?.nextElementSibling, item?.previousElementSibling];
  const next = others.map((other) => other?.querySelector("button")).find((other) => other);
  next?.focus();
}
