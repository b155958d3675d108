import type { ReactNode } from "react";

interface Props {
  /** Its place, from which it grows. */
  x: number;
  y: number;
  className?: string;
  opacity?: number;
  children: ReactNode;
}

/** Something to read on a token. `--sign-size` keeps it legible from afar. */
export const Sign = ({ x, y, ...rest }: Props) => (
  <g
    aria-hidden
    style={{ transform: `translate(${x}px, ${y}px) scale(var(--sign-size))` }}
    {...rest}
  />
);
