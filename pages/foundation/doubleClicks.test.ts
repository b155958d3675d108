/*
 * Plays two quick presses on a small page and lists which clicks reach the body. The listeners
 * capture on the window, so a swallowed click never gets that far.
 */
import { fireEvent } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { startDoubleClicks } from "./doubleClicks";

startDoubleClicks();

function clicksHeard(first: string, second: string): string[] {
  document.body.innerHTML = `
    <div id="row"><button id="pin"><i id="icon"></i></button><button id="next"></button></div>
    <p id="text"><a id="link" href="#there"></a></p>
    <section data-pressable><i id="picture"></i></section>`;
  const heard: string[] = [];
  document.body.onclick = ({ target }) => heard.push((target as Element).id);
  // `detail` is the browser's count of quick clicks: above 1, the press is a second half.
  const press = (id: string, detail: number) => {
    const target = document.getElementById(id) as Element;
    fireEvent.mouseDown(target, { detail });
    fireEvent.click(target, { detail });
  };
  press(first, 1);
  press(second, 2);
  return heard;
}

// What counts is the nearest control: the icon resolves to its button #pin, while #text and #row
// both resolve to none and so match.
test.each([
  ["pin", "icon", true],
  ["text", "row", true],
  ["pin", "next", false],
  ["pin", "row", false],
  ["row", "link", false],
  ["picture", "text", false],
])("begun on #%s, a double click counts on #%s: %s", (first, second, counts) => {
  expect(clicksHeard(first, second)).toEqual(counts ? [first, second] : [first]);
});

test("a press on a button that rests leaves the focus, and the next counts once it wakes", () => {
  expect(clicksHeard("pin", "next")).toEqual(["pin"]);
  const next = document.getElementById("next") as HTMLButtonElement;
  const onClick = vi.fn();
  next.onclick = onClick;
  next.disabled = true;
  expect(fireEvent.pointerDown(next)).toBe(false);
  next.disabled = false;
  expect(fireEvent.pointerDown(next)).toBe(true);
  // Passes at 4 because the pointerdown on the resting button had already made it the pressed
  // control, in place of #pin.
  fireEvent.mouseDown(next, { detail: 4 });
  fireEvent.click(next, { detail: 4 });
  expect(onClick).toHaveBeenCalledOnce();
});
