/*
 * Mounts a bare list of buttons around the drag hook and drives it with pointer events, checking
 * the order it commits, the drag state it shows and the clicks it lets through. The list hands
 * what the hook returns to a shared record, which the tests read after each gesture. Positions are
 * made up from a fixed row height, so every drop point can be worked out by hand. A commit is only
 * noted down and never fed back as new rows, so an empty order means that nothing was committed.
 */
import { fireEvent, render } from "@testing-library/react";
import { useEffect } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { ROWS, rowsFrom, textOf } from "../../../../tests/orderRows";
import { button, wait } from "../../../../tests/pages/person";
import { type Rows, rowKey } from "../../basics/nebulas/order";
import { useSidebarDrag } from "./useSidebarDrag";

/**
 * The seven rows lie at a 0, b 30, C 60, c 90, d 120, D 150 and e 180. The expectations also need
 * the list's own top and scroll to be 0, so that clientY is the place in the list.
 */
const ROW_HEIGHT = 30;

beforeEach(() => {
  const { prototype } = HTMLElement;
  vi.spyOn(prototype, "offsetHeight", "get").mockReturnValue(ROW_HEIGHT);
  // Worked out on each read, so rows that are replaced during a drag have their new places at
  // once. It must be a function with its own `this`, which an arrow would not have.
  vi.spyOn(prototype, "offsetTop", "get").mockImplementation(function (this: HTMLElement) {
    return ROW_HEIGHT * [...(this.parentElement?.children ?? [])].indexOf(this);
  });
});

interface Seen {
  drag: ReturnType<typeof useSidebarDrag>["drag"];
  order: string;
  clicks: number;
}

interface Props {
  rows?: Rows;
  enabled?: boolean;
}

function Sidebar({ seen, rows = ROWS, enabled = true }: Props & { seen: Seen }) {
  const { listRef, drag, onPointerDown, takeClick } = useSidebarDrag({
    enabled,
    rows,
    onCommit(next) {
      seen.order = textOf(next);
    },
  });
  // Has no dependency list, so the record follows the state after every render.
  useEffect(() => {
    seen.drag = drag;
  });
  return (
    <div ref={listRef}>
      {rows.map((row) => (
        <button
          key={row.id}
          type="button"
          data-row={rowKey(row)}
          onPointerDown={(event) => onPointerDown(event, row)}
          onClick={() => {
            if (!takeClick()) seen.clicks++;
          }}
        >
          {row.id}
        </button>
      ))}
    </div>
  );
}

function openSidebar() {
  const seen: Seen = { drag: null, order: "", clicks: 0 };
  const { rerender } = render(<Sidebar seen={seen} />);
  return {
    seen,
    // What is left out falls back to the defaults, not to the props of the last render.
    change: (props: Props) => rerender(<Sidebar seen={seen} {...props} />),
    /** From the middle of its row. */
    pull(name: string, to: number, how: PointerEventInit = {}): void {
      // The middle of "c", at index 3, is 30 * 3.5 = 105.
      const clientY = ROW_HEIGHT * (ROWS.findIndex(({ id }) => id === name) + 0.5);
      fireEvent.pointerDown(button(name), { button: 0, clientY, ...how });
      fireEvent.pointerMove(window, { buttons: 1, clientY: to });
    },
    letGo(name: string): void {
      fireEvent.pointerUp(window);
      fireEvent.click(button(name));
    },
  };
}

test.each([
  ["a", 125, "b Ccad De"],
  ["d", 65, "abd Cc De"],
  ["a", 300, "b Ccd Dea"],
  ["D", 5, "ab De Ccd"],
  ["C", 190, "ab De Ccd"],
  ["a", 31, ""],
  ["c", 109, ""],
])("%s, dropped at %i, makes %j", (name, to, expected) => {
  // "a" at 125 is over the upper half of "d", so it lands before it. "D" at 5 can't go above the
  // loose rows and becomes the first category. "c" moves only from 105 to 109, less than the 5
  // pixels that make a drag.
  const { seen, pull, letGo } = openSidebar();
  pull(name, to);
  letGo(name);
  expect([seen.order, seen.drag]).toEqual([expected, null]);
});

test("a row follows the pointer, and what only ends its drag is no click", async () => {
  vi.useFakeTimers();
  const { seen, pull, letGo } = openSidebar();
  pull("c", 109);
  expect(seen.drag).toBeNull();
  letGo("c");
  expect(seen.clicks).toBe(1);
  pull("c", 62);
  // dy is 62 - 105 = -43, and the line lies 2 above the gap at 60.
  expect(seen.drag).toEqual({ key: "neb:c", dy: -43, lineTop: 58 });
  letGo("c");
  expect(seen.clicks).toBe(1);
  // The mark that swallows a click is cleared by a timer, so a later click counts again.
  await wait(0);
  letGo("c");
  expect(seen.clicks).toBe(2);
});

test.each<[string, (sidebar: ReturnType<typeof openSidebar>) => unknown, string]>([
  ["Escape", () => fireEvent.keyDown(window, { key: "Escape" }), ""],
  ["a right that is withdrawn", ({ change }) => change({ enabled: false }), ""],
  ["its row going", ({ change }) => change({ rows: rowsFrom("b Ccd De") }), ""],
  ["a release that nobody heard", () => fireEvent.pointerMove(window, { buttons: 0 }), ""],
  ["a pointer that is cancelled", () => fireEvent.pointerCancel(window), "b Ccad De"],
  [
    "a drop among rows that have changed",
    ({ change }) => change({ rows: rowsFrom("adb Cc De") }),
    "db Cac De",
  ],
])("a drag and %s", (_, end, expected) => {
  const sidebar = openSidebar();
  sidebar.pull("a", 125);
  expect(sidebar.seen.drag).not.toBeNull();
  end(sidebar);
  // Commits nothing if the drag has already ended. After a change of rows, the last pointer place,
  // 125, is measured against the new ones: it is now over the upper half of "c", so "a" goes
  // before that.
  fireEvent.pointerUp(window);
  expect([sidebar.seen.order, sidebar.seen.drag]).toEqual([expected, null]);
});

test("neither a finger nor another button drags", () => {
  const { seen, pull } = openSidebar();
  // `how` is spread last and so overrides the main button. The press is turned down, and the move
  // after it finds nothing held.
  for (const how of [{ pointerType: "touch" }, { button: 2 }]) pull("a", 125, how);
  expect(seen.drag).toBeNull();
});
