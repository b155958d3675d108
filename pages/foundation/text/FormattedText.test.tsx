/*
 * Checks how message text is drawn: which runs go back to the caller, and how emoji names, links,
 * spoilers and code blocks appear. Most tests draw inside a form that stands for the message row
 * and counts clicks and key presses, so that a press meant for a spoiler or a copy button can be
 * shown not to reach the row.
 */
import { render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { button, press, wait } from "../../../tests/pages/person";
import { FormattedText } from "./FormattedText";

/** Draws a body inside a row that has a press action of its own. */
function draw(text: string) {
  const onRowPress = vi.fn();
  const runs = new Map<string, string>();
  const renderText = (run: string, key: string) => {
    runs.set(key, run);
    return run;
  };
  const { container } = render(
    <form onClick={onRowPress} onKeyDown={onRowPress}>
      <FormattedText text={text} renderText={renderText} />
    </form>,
  );
  // Runs are compared by key, whatever the order of the calls. Two runs with the same key would
  // leave only the later one, and the comparison would fail.
  return { container, onRowPress, runs: Object.fromEntries(runs) };
}

const fenced = (tag: string, code: string) => `\`\`\`${tag}\n${code}\n\`\`\``;

// The keys are paths of positions: "0.1.0" is the first child of the second piece in the first
// block. The inline code would be "1.0" and is absent, as its text is not offered to the caller.
test.each([
  ["plain words", { plain: "plain words" }],
  ["Hi **there**\n> `code` too", { "0.0": "Hi ", "0.1.0": "there", "1.1": " too" }],
])("the plain runs of %j go to the caller", (text, runs) => {
  expect(draw(text).runs).toEqual(runs);
});

test("the underscores in a known emoji's name are no markup, and those in others are", () => {
  // `_who_` is left out of the known names, so its underscores become emphasis. Those in `:b_:`
  // must not close the emphasis that opens the text.
  const emojis = ["_wave_", "b_"].map((name) => ({ id: name, name }));
  const { container } = render(
    <FormattedText
      text="_hi :b_: **:_wave_:**_ :_who_:"
      emojis={emojis}
      renderText={(run) => run}
    />,
  );
  expect(container.innerHTML).toBe(
    '<p class="fmt-p"><em>hi :b_: <strong>:_wave_:</strong></em> :<em>who</em>:</p>',
  );
});

test("only a secure address becomes a link, and it opens outside", () => {
  const { container } = draw("see https://host/page or http://host/page");
  const { textContent, href, target, rel } = screen.getByRole<HTMLAnchorElement>("link");
  expect([textContent, href, target, rel]).toEqual([
    "https://host/page",
    "https://host/page",
    "_blank",
    "noopener noreferrer",
  ]);
  expect(container.textContent).toBe("see https://host/page or http://host/page");
});

test("a spoiler keeps its content out of reach until it is pressed", async () => {
  const { onRowPress } = draw("||a **b** https://host/end ok||");
  expect(screen.queryByRole("link")).toBeNull();

  await press("Spoiler, click to show it");
  expect(screen.queryByRole("button")).toBeNull();
  expect(screen.getByRole("link").textContent).toBe("https://host/end");
  expect(screen.getByText("b").tagName).toBe("STRONG");
  // The pressed button is gone by now, so focus has to move to the revealed text or keyboard users
  // would lose their place.
  expect(document.activeElement?.textContent).toBe("a b https://host/end ok");
  expect(onRowPress).not.toHaveBeenCalled();
});

// A short tag gets its long name, and other tags are shown as written. Without a tag the code
// itself decides: `[1]` is taken for JSON, `let x` for nothing. The last two rows are names that
// plain objects inherit; a label lookup in an object instead of a Map would find something there.
test.each([
  ["ts", "let x", "typescript code", "typescript", true],
  ["tsx", "let x", "tsx code", "tsx", true],
  ["", "[1]", "json code", "json", true],
  ["", "let x", "Code", "code", false],
  ["diff", "let x", "diff code", "diff", false],
  ["constructor", "let x", "constructor code", "constructor", false],
  ["__proto__", "let x", "__proto__ code", "__proto__", false],
])("a block tagged %j holding %j is named %j", (tag, code, name, label, isColoured) => {
  draw(fenced(tag, code));
  const block = screen.getByRole("group", { name });
  expect(block.textContent).toBe(`${label}Copy${code}`);
  expect(block.querySelector("[class^=tok-]") !== null).toBe(isColoured);
});

test("Copy says Copied for a moment after the last copy that worked", async () => {
  vi.useFakeTimers();
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const { onRowPress } = draw(fenced("js", "let x\n\tlet y"));

  // Only the first write fails, so the button must still say "Copy" for the second press to find
  // it.
  write.mockRejectedValueOnce(new Error("Not allowed"));
  await press("Copy");
  await press("Copy");
  await wait(1000);
  await press("Copied");
  // The copy at 1000 ms starts the 1600 ms anew. At this point 2599 ms have passed since the first
  // successful copy, and the button still says "Copied".
  await wait(1599);
  expect(button("Copied")).toBeDefined();
  await wait(1);
  expect(button("Copy")).toBeDefined();
  expect(write).toHaveBeenLastCalledWith("let x\n\tlet y");
  expect(onRowPress).not.toHaveBeenCalled();
});
