/*
 * Checks the sidebar's order twice over: first the pure functions that turn a detail into rows and
 * move them, then the drag hook in a small list of buttons. Rows are written as short strings,
 * capitals for categories and small letters for nebulas, and are turned back into strings to
 * compare. The drag tests give each row a made-up height, so that a pointer position stands for a
 * known place, and read the results from an object that the list writes to.
 */
import { fireEvent, render } from "@testing-library/react";
import { useEffect } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aNebula } from "../../../../tests/constellationRecords";
import { button, wait } from "../../../../tests/pages/person";
import {
  layoutFromRows,
  layoutOf,
  moveCategory,
  moveNebula,
  placeAsIn,
  type Rows,
  rowKey,
  rowsOf,
  type SidebarRow,
  sidebarOrder,
  stepNebula,
} from "./rows";
import { useSidebarDrag } from "./useSidebarDrag";

/** "ab Cc D" is two loose nebulas, a category with one and an empty one. */
function rowsFrom(text: string): SidebarRow[] {
  // Carried from letter to letter: each small letter belongs to the last capital before it, and
  // those before the first capital are loose. Spaces are only for the reader.
  let categoryId: string | null = null;
  return [...text.replaceAll(" ", "")].map((id) => {
    if (id === id.toLowerCase()) return { kind: "neb", id, categoryId };
    categoryId = id;
    return { kind: "cat", id };
  });
}

/** Each nebula has to know its category too. */
function textOf(rows: Rows): string {
  // Reading the text back gives each nebula the category it stands under. A row that was moved but
  // kept its old categoryId would have the right text and still fail here.
  const text = rows.map(({ kind, id }) => (kind === "cat" ? ` ${id}` : id)).join("");
  expect(rows).toEqual(rowsFrom(text));
  return text;
}

/**
 * Places in these rows: a 0, b 1, C 2, c 3, d 4, D 5, e 6, and 7 for the end.
 */
const ROWS = rowsFrom("ab Ccd De");

test("the order goes by positions, then as the server lists them", () => {
  const inRoom = (id: string, categoryId: string | null, position: number) =>
    aNebula({ id, categoryId, position });
  const category = (id: string, position: number): Category => ({
    ...{ id, position, name: id },
    visibility: "everyone",
    roleIds: [],
  });
  // Has ties on purpose: E and C share position 1, c and e share 5, b and a share 1. It also has a
  // category without nebulas, E, and a nebula whose category isn't listed, b.
  const detail = {
    categories: [category("D", 2), category("E", 1), category("C", 1)],
    nebulas: [
      inRoom("d", "D", 0),
      inRoom("c", "C", 5),
      inRoom("b", "gone", 1),
      inRoom("a", null, 1),
      inRoom("e", "C", 5),
    ],
  };
  // "b" counts as loose and stays before "a" as listed; E is empty and gets no row.
  expect(textOf(rowsOf(layoutOf(detail)))).toBe("ba Cce Dd");
  expect(sidebarOrder(detail).map(({ id }) => id)).toEqual(["b", "a", "c", "e", "d"]);
  // What has no row comes last.
  expect(layoutFromRows(rowsFrom("a Dbd Cc"), layoutOf(detail))).toEqual({
    categories: ["D", "C", "E"],
    nebulas: [
      { id: "a", categoryId: null },
      { id: "b", categoryId: "D" },
      { id: "d", categoryId: "D" },
      { id: "c", categoryId: "C" },
      { id: "e", categoryId: "C" },
    ],
  });
});

// The index is a place in the rows before the move: "a" to 4 lands before "d", although taking "a"
// out shifts "d" to 3. Before a head means the end of the group above, so "e" to 5 joins C.
test.each([
  ["before a nebula, into its category", moveNebula(ROWS, "a", 4), "b Ccad De"],
  ["before a head, to the end of the category above", moveNebula(ROWS, "e", 5), "ab Ccde D"],
  ["before the first head, among the loose ones", moveNebula(ROWS, "d", 2), "abd Cc De"],
  ["to the end", moveNebula(ROWS, "a", 7), "b Ccd Dea"],
  ["past the end", moveNebula(ROWS, "a", 99), "b Ccd Dea"],
  ["past the start", moveNebula(ROWS, "c", -3), "cab Cd De"],
  ["a category before another", moveCategory(ROWS, "D", "C"), "ab De Ccd"],
  ["a category to the end", moveCategory(ROWS, "C", null), "ab De Ccd"],
  ["up", stepNebula(ROWS, "d", -1), "ab Cdc De"],
  ["up past a head", stepNebula(ROWS, "c", -1), "abc Cd De"],
  ["down", stepNebula(ROWS, "a", 1), "ba Ccd De"],
  ["down past a head", stepNebula(ROWS, "d", 1), "ab Cc Dde"],
])("a move %s", (_, moved, expected) => expect(textOf(moved)).toBe(expected));

// A wrong kind, an unknown id, a category before itself and a step beyond either end. `toBe` asks
// for the same array, not an equal one.
test("what can't be moved leaves the very same rows", () => {
  const unmoved = [
    moveNebula(ROWS, "C", 0),
    moveCategory(ROWS, "a", null),
    moveCategory(ROWS, "C", "C"),
    moveCategory(ROWS, "C", "x"),
    stepNebula(ROWS, "x", 1),
    stepNebula(ROWS, "a", -1),
    stepNebula(ROWS, "e", 1),
  ];
  for (const rows of unmoved) expect(rows).toBe(ROWS);
});

// In the first case "a" was put between "c" and "d", but "d" has since become loose: "a" stays in
// C after "c" and doesn't follow "d". When its category is gone, the current rows are left as they
// are.
test.each([
  ["the nebula below it has gone elsewhere", "a", "b Ccad De", "abd Cc De", "bd Cca De"],
  ["the category below it has gone elsewhere", "a", "b Ccda De", "ab De Ccd", "b De Ccda"],
  ["its category has gone", "a", "b Ccd Dae", "ab Ccde", "ab Ccde"],
  ["the category below it has gone", "C", "ab Ccd De", "ab Ff Ccd", "ab Ff Ccd"],
])("a move finds its place though %s", (_, id, order, now, expected) => {
  const moved = ROWS.find((row) => row.id === id) as SidebarRow;
  expect(textOf(placeAsIn(rowsFrom(order), moved, rowsFrom(now)))).toBe(expected);
});

const ROW_HEIGHT = 30;

// The test DOM does no layout, so heights and offsets would all be zero. Here a row's top is its
// place among its siblings times 30, which puts "d" at 120.
beforeEach(() => {
  const { prototype } = HTMLElement;
  vi.spyOn(prototype, "offsetHeight", "get").mockReturnValue(ROW_HEIGHT);
  // A plain function, since an arrow function would not get the element as `this`.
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
  // Without a dependency list it runs after each render, so `seen.drag` is the state last drawn.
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
            // `takeClick` tells whether the click merely ended a drag; only the others are
            // counted.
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
    change: (props: Props) => rerender(<Sidebar seen={seen} {...props} />),
    /** From the middle of its row. */
    pull(name: string, to: number, how: PointerEventInit = {}): void {
      // "a" is taken at 15, "c" at 105 and "D" at 165.
      const clientY = ROW_HEIGHT * (ROWS.findIndex(({ id }) => id === name) + 0.5);
      fireEvent.pointerDown(button(name), { button: 0, clientY, ...how });
      // Sent to the window, with `buttons: 1` for a button still held; 0 would mean that the
      // release was missed.
      fireEvent.pointerMove(window, { buttons: 1, clientY: to });
    },
    letGo(name: string): void {
      fireEvent.pointerUp(window);
      fireEvent.click(button(name));
    },
  };
}

// "a" at 125 is nearest to the top of "d", 120. "C" at 190 may only go before a category or to the
// end, and the end at 210 is nearer than D at 150. The last two commit nothing: "a" at 31 is back
// at its own place, and "c" has moved by only 4.
test.each([
  ["a", 125, "b Ccad De"],
  ["d", 65, "abd Cc De"],
  ["a", 300, "b Ccd Dea"],
  ["D", 5, "ab De Ccd"],
  ["C", 190, "ab De Ccd"],
  ["a", 31, ""],
  ["c", 109, ""],
])("%s, dropped at %i, makes %j", (name, to, expected) => {
  const { seen, pull, letGo } = openSidebar();
  pull(name, to);
  letGo(name);
  expect([seen.order, seen.drag]).toEqual([expected, null]);
});

// From 105 to 109 is too little to start a drag, so that click counts. At 62, `dy` is 62 - 105 =
// -43, and the line lies 2 above the top of C at 60.
test("a row follows the pointer, and what only ends its drag is no click", async () => {
  vi.useFakeTimers();
  const { seen, pull, letGo } = openSidebar();
  pull("c", 109);
  expect(seen.drag).toBeNull();
  letGo("c");
  expect(seen.clicks).toBe(1);
  pull("c", 62);
  expect(seen.drag).toEqual({ key: "neb:c", dy: -43, lineTop: 58 });
  letGo("c");
  expect(seen.clicks).toBe(1);
  // The click after a drag is swallowed only until the timers have run; the next one counts again.
  await wait(0);
  letGo("c");
  expect(seen.clicks).toBe(2);
});

// The first four drop the move for good. After a cancel the move is still made. With changed rows,
// 125 is measured against the new ones, where "c" has its top at 120, so "a" lands before "c".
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
  // Sent even when the drag is already over, to show that a late release commits nothing then.
  fireEvent.pointerUp(window);
  expect([sidebar.seen.order, sidebar.seen.drag]).toEqual([expected, null]);
});

test("neither a finger nor another button drags", () => {
  const { seen, pull } = openSidebar();
  // `how` is spread last in `pull`, so it overrides the left button given there.
  for (const how of [{ pointerType: "touch" }, { button: 2 }]) pull("a", 125, how);
  expect(seen.drag).toBeNull();
});
