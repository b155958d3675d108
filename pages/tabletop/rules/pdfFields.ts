// Finds what a PDF says in its form fields, whatever they are called.

/** By the names of the fields, in the order of the document. */
export type PdfFields = ReadonlyMap<string, string | boolean>;

/** Names that differ in case, blanks or signs alone are the same field. */
const keyOf = (name: string) => name.toLowerCase().replace(/[^a-z\d]/g, "");

export interface Finder {
  text: (...names: string[]) => string;
  all: (prefix: string) => string[];
}

/** Of fields with one key, the last that says anything counts. */
export function finder(fields: PdfFields): Finder {
  const texts = new Map<string, string>();
  for (const [name, value] of fields) {
    const key = keyOf(name);
    const said = typeof value === "string" ? value.trim() : "";
    if (said || !texts.has(key)) texts.set(key, said);
  }
  return {
    text: (...names) => names.map((name) => texts.get(keyOf(name))).find(Boolean) ?? "",
    all: (prefix) =>
      [...texts].flatMap(([key, text]) => (text && key.startsWith(keyOf(prefix)) ? text : [])),
  };
}

/** "6500" for "6,500". */
export const joinThousands = (text: string): string =>
  text.replace(/\b(\d{1,3}),(?=\d{3}\b)/g, "$1");

/** As dice and numbers are written. */
export const withPlainMinus = (text: string): string => text.replace(/[−–]/g, "-");

/** The first one in a text: 15 of "15 (+2)". */
export function numberIn(text: string): number | null {
  const [digits] = /-?\d+/.exec(joinThousands(withPlainMinus(text))) ?? [];
  return digits === undefined ? null : Number(digits);
}
