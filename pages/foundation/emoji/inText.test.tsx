import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { Emoji } from "./Emoji";
import { EmojiText } from "./EmojiText";
import { isJumbo, splitEmoji } from "./inText";
import { emojiUrl } from "./pictures";

/** Newer than the pictures. */
const UNPICTURED = "\u{1fae9}";
const address = (name: string) => `./twemoji/${name}.svg`;

test.each([
  ["❤\ufe0f", "2764"],
  ["❤", "2764"],
  ["#\ufe0f\u20e3", "23-20e3"],
  ["👋🏽", "1f44b-1f3fd"],
  ["🏳\ufe0f\u200d🌈", "1f3f3-fe0f-200d-1f308"],
  ["👁\ufe0f\u200d🗨\ufe0f", "1f441-200d-1f5e8"],
  ["a", undefined],
])("the picture of %s is %s", (emoji, name) => {
  expect(emojiUrl(emoji)).toBe(name && address(name));
});

test.each([
  ["", []],
  ["#1 © 2026™", [["#1 © 2026™"]]],
  ["👋 hello", [["👋", "1f44b"], [" hello"]]],
  ["a👍\ufe0f🇳🇴©\ufe0f", [["a"], ["👍\ufe0f", "1f44d"], ["🇳🇴", "1f1f3-1f1f4"], ["©\ufe0f", "a9"]]],
  [`so ${UNPICTURED} tired ❤\ufe0e`, [[`so ${UNPICTURED} tired ❤\ufe0e`]]],
])("%j is split around the emoji that have pictures", (whole, pieces) => {
  expect(splitEmoji(whole)).toEqual(
    pieces.map(([text, name]) => ({ text, url: name && address(name) })),
  );
});

test.each([
  ["😀", true],
  ["😀\ufe0f", true],
  [" 👍\ufe0f 👨‍👩‍👧\n", true],
  [UNPICTURED, true],
  ["😀".repeat(10), true],
  ["😀".repeat(11), false],
  ["😀".padEnd(121), false],
  ["😀!", false],
  ["hi 😀", false],
  ["1", false],
  ["  ", false],
])("%j is shown large: %s", (text, large) => {
  expect(isJumbo(text)).toBe(large);
});

test("pictures carry their emoji as text, and the font draws what has no picture", () => {
  const { container } = render(
    <>
      <EmojiText text="<b>👋👋" />
      <Emoji emoji={UNPICTURED} />
    </>,
  );
  expect(container.textContent).toBe(`<b>${UNPICTURED}`);
  expect([...container.querySelectorAll("img")].map(({ alt }) => alt)).toEqual(["👋", "👋"]);
});

test.each([
  ["Nguyễn Thị Hồng 👋", true],
  ["Nghĩa", true],
  ["Nguye\u0302\u0303n", true],
  ["Əli", true],
  ["Łukasz Şafak Țepeș Þór", false],
  ["Юлия Ελένη 由紀", false],
])("%j is drawn whole in the system's font: %s", (name, whole) => {
  const { container } = render(<EmojiText text={name} />);
  expect(container.firstElementChild?.className === "system-font").toBe(whole);
});
