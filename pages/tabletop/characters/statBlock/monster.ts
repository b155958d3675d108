// A creature of the server's rules reference, with all of its numbers.
import { isRecord } from "../../../../bridge/checks";
import { percentEncode } from "../../../../bridge/percentEncode";
import { type Reader, shape, text, UNFIT, wholeText } from "../../../../bridge/shape";
import { api } from "../../basics/client";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { RulesSet } from "../../rules/rulesSets";
import type { CharacterSheet } from "../../rules/sheet";

interface Monster {
  slug: string;
  name: string;
  sheet: CharacterSheet;
}

/**
 * An answer whose sheet is no record is unfit as a whole; any record goes through `normalizeSheet`
 * first, so `useMonster` can spread its `hp`.
 */
const sheet: Reader<CharacterSheet> = (value) => (isRecord(value) ? normalizeSheet(value) : UNFIT);

const monster = shape<Monster>({ slug: wholeText, name: text, sheet });

/**
 * Both parts go into the address, as the same slug is looked up within one set of rules.
 * `useMonster` takes `rules` from the campaign's settings.
 */
interface MonsterQuestion {
  slug: string;
  rules: RulesSet;
}

/** For `useFound`. */
export const findMonster = ({ slug, rules }: MonsterQuestion) =>
  api.get(`/campfire/srd/monsters/${percentEncode(slug)}?rules=${rules}`, monster);
