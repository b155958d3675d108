import { type ComponentProps, createContext, useLayoutEffect, useRef } from "react";
import { useAfterChange } from "../useAfterChange";
import { isFocusFree } from "./focus";
import { noteUncovered } from "./stack";

/** Whether another screen lies over this part of the page: then neither key nor focus is for it. */
export const Covered = createContext(false);

interface Props extends Omit<ComponentProps<"div">, "ref"> {
  covered: boolean;
}

/** A screen that others may cover. All in it rests then, and people come back to where they were. */
export function Coverable({ covered, ...rest }: Props) {
  const screen = useRef<HTMLDivElement>(null);
  const focused = useRef<EventTarget>(null);

  useLayoutEffect(() => {
    const noteFocus = ({ target }: FocusEvent) => {
      focused.current = target;
    };
    const { current } = screen;
    current?.addEventListener("focusin", noteFocus);
    return () => current?.removeEventListener("focusin", noteFocus);
  }, []);

  useAfterChange(covered, () => {
    if (covered) return;
    const { current } = focused;
    if (current instanceof HTMLElement && isFocusFree()) current.focus({ preventScroll: true });
    noteUncovered();
  });

  return (
    <Covered value={covered}>
      <div ref={screen} {...rest} inert={covered} />
    </Covered>
  );
}
