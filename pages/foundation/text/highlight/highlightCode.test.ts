import { expect, test } from "vitest";
import { cpuTime } from "../../../../tests/cpuTime";
import { HIGHLIGHT_MAX, highlightCode } from "./highlightCode";
import { type CodeLanguage, codeLanguage } from "./languages";

const LANGUAGES = "lua js json yaml java ini sh py sql css html".split(" ") as CodeLanguage[];

test.each([
  ["TS", "", "js"],
  ["tsx", "", "js"],
  ["c++", "", "java"],
  ["YML", "", "yaml"],
  ["diff", "[1]", null],
  ["constructor", "", null],
  ["__proto__", "", null],
  [null, " [1, 2]\n", "json"],
  [null, "{oops}", null],
  [null, "12", null],
])("the tag %j over %j means %j", (tag, code, language) => {
  expect(codeLanguage(tag, code)).toBe(language);
});

/** Each is the code itself, with its coloured tokens as ‹kind text›. */
const SAMPLES: [CodeLanguage, string][] = [
  ["sh", `‹kw echo› ‹str "$HOME"› ‹key \${USER}› ‹key $1› ‹com # note›`],
  ["sh", "x‹punc =›a#b $‹punc {›open"],
  ["yaml", "‹key name›‹punc :› it‹str 's›\n‹key next›‹punc :› ‹num 1›"],
  ["yaml", "  - ‹key my item›‹punc  :› ‹lit true›\na‹punc :›b ‹com # c›"],
  ["ini", `‹tag [server]›\n‹kw sv_hostname›‹punc  ›‹str "My srv"›\n  ‹com # c›\n!odd`],
  ["ini", `‹kw set›‹punc  ›sv_x ‹str "a b"›\n‹key port›‹punc  = ›‹num 80›`],
  ["ini", "‹key flag›‹punc =›‹lit On\r›\n‹key empty›‹punc =›"],
  ["json", `‹punc {›‹key "a"›‹punc :› ‹punc [›‹num 1›‹punc ,› ‹num 2.5e3›‹punc ],›`],
  ["json", `‹lit true› ‹lit null› ‹key "b"› ‹punc :› ‹str "x"›‹punc }›`],
  ["sql", "‹kw SELECT› ‹punc *› ‹kw FROM› t ‹kw WHERE› a IS ‹lit NULL› ‹com -- c›"],
  ["lua", "‹kw local› s ‹punc =› ‹str [[long]]› ‹com --[[ block ]]› ‹com -- line›"],
  ["lua", "‹fn print›‹punc (›‹lit nil›‹punc )›"],
  [
    "css",
    "a‹punc :›hover ‹punc {› ‹key color›‹punc :› red‹punc ;› ‹key margin›‹punc :› ‹num 12›px",
  ],
  ["java", "‹kw fn› ‹fn main›‹punc ()› ‹punc {› ‹kw let› x ‹punc =› ‹num 0x1F› ‹num 0›xZ9"],
  ["js", "‹str `a\nb`› ‹fn foo›‹punc (›‹num 1›‹punc )› constructor ‹com /*/ open\nx›"],
  ["js", `‹str "open›\n‹kw let› ‹str 'a\\'"\\\nb'›`],
  ["py", "‹kw def› ‹fn f›‹punc ():› ‹lit None› ‹com # `a`›"],
  ["html", `‹com <!-- <b> -->›‹tag <a› ‹key href›=‹str "/"› ‹key data-id›=‹str '1'›‹tag >›`],
  ["html", `say "hi" a=b‹tag </a›‹tag >›‹tag <br›‹tag />› <!-- ‹tag <i›`],
];

test.each(SAMPLES)("%s: %j", (language, sample) => {
  const tokens = highlightCode(sample.replace(/‹\w+ |›/g, ""), language);
  const marked = tokens.map(({ k, text }) => (k === "plain" ? text : `‹${k} ${text}›`));
  expect(marked.join("")).toBe(sample);
});

test("code that is too long, or in no known language, is one plain token", () => {
  const long = "1".repeat(HIGHLIGHT_MAX + 1);
  expect(highlightCode(long, "js")).toEqual([{ k: "plain", text: long }]);
  expect(highlightCode("let x", null)).toEqual([{ k: "plain", text: "let x" }]);
});

const SCRAPS = [
  ..."\n\n\r\t  \u2028\"'`\\#$:;=-.(){}[]<>/*_1é😀",
  ..."\ud83d // /* */ -- [[ ]] <!-- --> <a ${ 0x 1e set true key".split(" "),
];

/** The same texts in every run, so that a failure can be repeated. */
function generatedCode(count: number): string[] {
  let seed = 1;
  const below = (limit: number) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed % limit;
  };
  const scrap = () => SCRAPS[below(SCRAPS.length)];
  return Array.from({ length: count }, () => Array.from({ length: below(30) }, scrap).join(""));
}

test.each(LANGUAGES)("%s tokens are never empty and join to their code", (language) => {
  const spoilt = generatedCode(2000).filter((code) => {
    const texts = highlightCode(code, language).map(({ text }) => text);
    return texts.includes("") || texts.join("") !== code;
  });
  expect(spoilt).toEqual([]);
});

// Runs like these make a careless pattern take minutes.
test.each(LANGUAGES)("long runs do not stall %s", (language) => {
  const runs = [" ", "a", "- ", "a ", '" ', "<!--", "${"].map(
    (scrap) => `a ${scrap.repeat((HIGHLIGHT_MAX - 8) / scrap.length)}!: `,
  );
  const work = () => runs.map((run) => highlightCode(run, language));
  expect(cpuTime(work)).toBeLessThan(4000);
});
