import { type ComponentProps, useLayoutEffect } from "react";
import { OverPage } from "./OverPage";
import styles from "./Popover.module.css";
import {
  besideAnchor,
  cornerFrom,
  insideWindow,
  type Leaning,
  type Point,
  roomAbove,
} from "./placement";
import type { Anchor } from "./stack";
import { useLayer } from "./useLayer";

export interface PopoverProps extends Leaning, Omit<ComponentProps<"div">, "ref"> {
  /** The button that it opens beside, or a point for its corner: top left, unless it leans. */
  at: Element | Point;
  /** What opens and closes it, where that is not the button at `at` alone. */
  anchor?: Anchor;
  label: string;
  onClose: () => void;
}

/** A small card over the page, wholly inside the window. It opens and closes as menus do. */
export function Popover(props: PopoverProps) {
  const { at, side, align, gap, anchor, label, onClose, className = "", ...rest } = props;
  const button = at instanceof Element ? at : null;
  const { x, y } = at instanceof Element ? { x: 0, y: 0 } : at;
  const ref = useLayer({ onClose, anchor: anchor ?? button, holdsFocus: true });

  useLayoutEffect(() => {
    const card = ref.current;
    if (!card) return;
    let beside = button?.getBoundingClientRect();
    const place = () => {
      // A button that has gone, or shows only under the pointer, counts where it was last seen.
      const seen = button?.getBoundingClientRect();
      if (seen?.width) beside = seen;
      // For a high card that would rather scroll than cover its button.
      if (beside) card.style.setProperty("--room-above", `${roomAbove(beside, gap)}px`);
      // Not its box on screen, which is smaller while it grows.
      const size = { width: card.offsetWidth, height: card.offsetHeight };
      const room = { width: innerWidth, height: innerHeight };
      const corner = beside
        ? besideAnchor(beside, size, room, { side, align, gap })
        : insideWindow(cornerFrom({ x, y }, size, { side, align }), size, room);
      Object.assign(card.style, { left: `${corner.x}px`, top: `${corner.y}px` });
    };
    place();
    const sizes = new ResizeObserver(place);
    sizes.observe(card);
    sizes.observe(document.documentElement);
    return () => sizes.disconnect();
  }, [ref, button, x, y, side, align, gap]);

  return (
    <OverPage>
      <div
        ref={ref}
        role="dialog"
        aria-label={label}
        tabIndex={-1}
        className={`menu ${styles.popover} ${className}`}
        {...rest}
      />
    </OverPage>
  );
}
