import { expect, test } from "vitest";
import { applyFormat, type FormatAction } from "./applyFormat";

/** The selection stands between square brackets. */
function selected(marked: string) {
  const [start, end] = [marked.indexOf("["), marked.indexOf("]") - 1];
  return { text: marked.replace(/[[\]]/g, ""), start, end };
}

test.each<[FormatAction, string, string]>([
  ["b", "[hello] world", "**[hello]** world"],
  ["b", "**[hello]** world", "[hello] world"],
  ["b", "[**hello**] world", "[hello] world"],
  ["b", "[]hello", "**[]**hello"],
  ["i", "**[x]**", "*[x]*"],
  ["s", "[~~~~]", "~~[~~~~]~~"],
  ["spoiler", "a [b]", "a ||[b]||"],
  ["quote", "a\n[b]\nc", "a\n[> b]\nc"],
  ["quote", "on[e\ntw]o", "[> one\n> two]"],
  ["quote", "[> a\n> b]", "[a\nb]"],
  ["quote", "[> a\nb]", "[> > a\n> b]"],
  ["quote", "[]\nabc", "[> ]\nabc"],
  ["codeblock", "x[]y", "x\n```\n[]\n```\ny"],
  ["codeblock", "[abc]", "```\n[abc]\n```"],
  ["codeblock", "x\n[a]\ny", "x\n```\n[a]\n```\ny"],
])("%s makes %j into %j", (action, before, after) => {
  const { text, start, end } = selected(before);
  expect(applyFormat(text, start, end, action)).toEqual(selected(after));
  expect(applyFormat(text, end, start, action)).toEqual(selected(after));
});

test("a selection beyond the text is brought back into it", () => {
  expect(applyFormat("text", 10, 20, "code")).toEqual(selected("text`[]`"));
  expect(applyFormat("text", -3, 2, "code")).toEqual(selected("`[te]`xt"));
});
