import { type ReactNode, useLayoutEffect, useRef } from "react";
import styles from "./Bar.module.css";
import type { Raising } from "./raising";

interface Props {
  label: string;
  raising: Raising;
  isRaised: boolean;
  /** Out of sight, or on its way there. */
  isDown: boolean;
  /** What lies below shines through. */
  isClear?: boolean;
  /** Its `Item`s. */
  children: ReactNode;
}

/** What a dock holds, in a row. A press in it takes the focus from nothing. */
export function Bar({ label, raising, isRaised, isDown, isClear, children }: Props) {
  const bar = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    if (isRaised && bar.current) return raising.followLeaving(bar.current);
  }, [isRaised, raising]);

  return (
    <nav
      ref={bar}
      aria-label={label}
      className={`sky ${styles.bar}`}
      data-clear={isClear}
      inert={isDown}
      onMouseDown={(press) => press.preventDefault()}
      onFocus={raising.raise}
      onPointerMove={raising.hold}
    >
      <ul
        className={styles.items}
        onWheel={({ currentTarget, deltaY }) => {
          currentTarget.scrollLeft += deltaY;
        }}
      >
        {children}
      </ul>
    </nav>
  );
}
