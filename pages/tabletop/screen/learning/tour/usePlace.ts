import { useLayoutEffect, useState } from "react";
import type { Size } from "../../../../foundation/layers/placement";
import type { Box } from "./places";

interface Seen {
  window: Size;
  /** Null for a part that isn't on screen, such as one that a narrow window hides. */
  place: Box | null;
}

function look(mark: string): Seen {
  const boxes = [...document.querySelectorAll(`[data-tour="${mark}"]`)].map((part) =>
    part.getBoundingClientRect(),
  );
  const place = boxes.find(({ width, height }) => width > 0 && height > 0) ?? null;
  return { window: { width: innerWidth, height: innerHeight }, place };
}

/** Where a marked part of the table is, also once it comes, goes or moves. */
export function usePlace(mark: string): Seen {
  const [seen, setSeen] = useState(() => look(mark));
  useLayoutEffect(() => {
    const again = () => setSeen(look(mark));
    again();
    const sizes = new ResizeObserver(again);
    sizes.observe(document.documentElement);
    // One part moves only when another makes room or takes it.
    for (const part of document.querySelectorAll("[data-tour]")) sizes.observe(part);
    return () => sizes.disconnect();
  }, [mark]);
  return seen;
}
