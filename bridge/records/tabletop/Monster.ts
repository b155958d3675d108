import { listOf, number, or, shape, text, wholeText } from "../../shape";

/** A creature of the rules reference, as a search lists it. */
export interface MonsterSummary {
  slug: string;
  name: string;
  cr: number;
  size: string;
  type: string;
}

export const monsters = shape<{ monsters: MonsterSummary[] }>({
  monsters: listOf(
    shape({
      slug: wholeText,
      name: text,
      cr: or(number, 0),
      size: or(text, ""),
      type: or(text, ""),
    }),
  ),
});
