const WIDTH = 368;
const HEIGHT = 444;
/** From the anchor, and from the window's edges. */
const GAP = 8;

/** Above the anchor with the right edges in line, where there is room; always inside the window. */
export function placeNear(anchor?: Pick<Element, "getBoundingClientRect"> | null) {
  const near = anchor?.getBoundingClientRect() ?? new DOMRect(innerWidth / 2, innerHeight / 2);
  const height = Math.min(HEIGHT, innerHeight - 2 * GAP);
  const above = near.top - height - GAP;
  const top = above >= GAP ? above : Math.min(near.bottom + GAP, innerHeight - height - GAP);
  const left = near.right - WIDTH >= GAP ? near.right - WIDTH : near.left;
  return {
    top: Math.max(GAP, top),
    left: Math.max(GAP, Math.min(left, innerWidth - WIDTH - GAP)),
    width: WIDTH,
    height,
  };
}
