import {
  type ComponentProps,
  type KeyboardEvent,
  type SyntheticEvent,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import type { EmojiInfo } from "../data";
import { moveFrom, type Spots } from "./spots";

/** A section counts as reached when it is this close to the top. */
const SPY_SLACK = 8;

interface Exits {
  onPick(index: number, shiftKey: boolean): void;
  /** The keyboard leaves the grid at its top. */
  onLeave(): void;
}

function indexOf({ target }: SyntheticEvent): number | undefined {
  const item = target instanceof Element && target.closest<HTMLElement>("[data-index]");
  return item ? Number(item.dataset.index) : undefined;
}

/** Pointer, keyboard and scrolling in the grid. `scrollerProps` go on the element around it. */
export function useGrid(layout: Spots, { onPick, onLeave }: Exits) {
  const scroller = useRef<HTMLDivElement>(null);
  const [wanted, setActive] = useState(0);
  const [hovered, setHovered] = useState<EmojiInfo>();
  const [reached, setReached] = useState<string>();
  // Custom emoji can go away while the picker is open.
  const active = Math.min(wanted, layout.spots.length - 1);

  const drawnSections = () => [
    ...(scroller.current?.querySelectorAll<HTMLElement>("[data-section]") ?? []),
  ];

  function focusItem(index: number): void {
    // At once, since the item may lie in a block that is not drawn yet.
    flushSync(() => setActive(index));
    const item = scroller.current?.querySelector<HTMLElement>(`[data-index="${index}"]`);
    item?.focus({ preventScroll: true });
    item?.scrollIntoView({ block: "nearest" });
  }

  /** To the top, for a section that is not there. */
  function jumpTo(id: string): void {
    const section = drawnSections().find(({ dataset }) => dataset.section === id);
    scroller.current?.scrollTo({ top: section?.offsetTop ?? 0 });
    setReached(id);
  }

  function rewind(): void {
    setActive(0);
    setHovered(undefined);
    setReached(undefined);
    scroller.current?.scrollTo({ top: 0 });
  }

  function onKey(index: number, event: KeyboardEvent): void {
    const next = moveFrom(layout, index, event.key);
    if (next === undefined) return;
    event.preventDefault();
    if (next === "search") onLeave();
    else focusItem(next);
  }

  const onItem =
    <Event extends SyntheticEvent>(act: (index: number, event: Event) => void) =>
    (event: Event) => {
      const index = indexOf(event);
      if (index !== undefined) act(index, event);
    };

  const scrollerProps: ComponentProps<"div"> = {
    ref: scroller,
    onClick: onItem((index, { shiftKey }) => onPick(index, shiftKey)),
    onKeyDown: onItem(onKey),
    onFocus: onItem(setActive),
    onMouseOver: onItem((index) => setHovered(layout.spots[index]?.info)),
    onMouseLeave: () => setHovered(undefined),
    onScroll({ currentTarget: { scrollTop } }) {
      const section = drawnSections().findLast((each) => each.offsetTop <= scrollTop + SPY_SLACK);
      setReached(section?.dataset.section);
    },
  };

  const preview = hovered ?? layout.spots[active]?.info;
  return { scrollerProps, active, preview, reached, focusItem, jumpTo, rewind };
}
