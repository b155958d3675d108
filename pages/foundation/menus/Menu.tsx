import { type ReactNode, useEffect, useEffectEvent, useId, useLayoutEffect } from "react";
import { Popover, type PopoverProps } from "../layers/Popover";
import styles from "./Menu.module.css";

interface Props
  extends Pick<
    PopoverProps,
    "at" | "side" | "align" | "gap" | "anchor" | "label" | "onClose" | "children"
  > {
  /** In pixels, for one that needs more room than most. */
  width?: number;
  /** For one with more than items, such as a slider: those then lie in a menu inside it. */
  role?: "dialog";
}

const BUTTONS = "button:not(:disabled)";
const STEPS = new Map([
  ["ArrowDown", 1],
  ["ArrowUp", -1],
]);

/** Moves the focus through the buttons, round and round. Fields and sliders keep their arrow keys. */
function stepThrough(menu: HTMLElement | null, event: KeyboardEvent): void {
  const step = STEPS.get(event.key);
  const focused = document.activeElement as HTMLElement;
  if (!menu || !step || focused.closest("input, select, textarea")) return;
  if (focused !== document.body && !menu.contains(focused)) return;
  event.preventDefault();
  const buttons = [...menu.querySelectorAll<HTMLElement>(BUTTONS)];
  const from = buttons.indexOf(focused);
  const nearestEnd = step > 0 ? 0 : -1;
  buttons.at(from < 0 ? nearestEnd : (from + step) % buttons.length)?.focus();
}

/** A pop-up menu: `MenuItem`s, separators, or other controls. Whoever shows it also removes it. */
export function Menu({ width, ...props }: Props) {
  const id = useId();
  const close = useEffectEvent(props.onClose);

  useLayoutEffect(() => {
    const first = document.getElementById(id)?.querySelector<HTMLElement>(BUTTONS);
    first?.focus({ preventScroll: true });
  }, [id]);

  useEffect(() => {
    const onBlur = () => close();
    const onKeyDown = (event: KeyboardEvent) => stepThrough(document.getElementById(id), event);
    window.addEventListener("blur", onBlur);
    window.addEventListener("keydown", onKeyDown);
    return () => {
      window.removeEventListener("blur", onBlur);
      window.removeEventListener("keydown", onKeyDown);
    };
  }, [id]);

  return <Popover id={id} role="menu" className={styles.menu} style={{ width }} {...props} />;
}

export function MenuSeparator() {
  return <hr className={styles.separator} />;
}

/** Words in the place of items. */
export const MenuNote = ({ children }: { children: ReactNode }) => (
  <p className={styles.note}>{children}</p>
);
