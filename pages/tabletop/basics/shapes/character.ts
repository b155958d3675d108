import { isRecord } from "../../../../bridge/checks";
import type { Character, CharacterSummary } from "../../../../bridge/records/tabletop/Character";
import {
  anyOf,
  count,
  evenEmpty,
  id,
  listOf,
  oneOf,
  or,
  orNull,
  shape,
  text,
  uuid,
  when,
  wholeText,
} from "../../../../bridge/shape";

const person = {
  id: uuid,
  kind: or(oneOf("pc", "npc"), "npc"),
  name: or(text, ""),
  ownerId: orNull(id),
  portraitFileId: orNull(uuid),
  ddbUrl: orNull(wholeText),
  srdMonster: orNull(wholeText),
};

const summary = shape<CharacterSummary>({
  race: or(text, ""),
  classLine: or(text, ""),
  level: count,
  hp: evenEmpty(shape({ current: count, max: count, temp: count })),
  ac: count,
  conditions: listOf(text),
});

type Full = Extract<Character, { full: true }>;
type InShort = Extract<Character, { full: false }>;

/** The sheet stays as it came: `sheetOf` reads it, for showing and for counting. */
export const character = anyOf<[Full, InShort]>(
  shape<Full>({ ...person, full: oneOf(true), sheet: when(isRecord) }),
  shape<InShort>({ ...person, full: () => false, summary: evenEmpty(summary) }),
);
