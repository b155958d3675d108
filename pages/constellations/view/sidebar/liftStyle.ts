import type { CSSProperties } from "react";

/** Of a row that is held, so many pixels below its place. Undefined for one that is not. */
export const liftStyle = (dy: number | undefined) =>
  dy === undefined
    ? undefined
    : ({
        position: "relative",
        zIndex: 1,
        // Its ring needs room beside the scrollbar.
        marginRight: 8,
        background: "var(--hollow)",
        borderRadius: "var(--radius-small)",
        boxShadow: "0 0 0 1.5px var(--mark), var(--shadow-high)",
        translate: `0 ${dy}px`,
        scale: 1.04,
        rotate: "-1.2deg",
        transition: "none",
        willChange: "translate",
        "--grip": "100%",
      } as CSSProperties);
