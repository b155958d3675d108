/** What everybody at the table may know of a character. */
export interface CharacterSummary {
  race: string;
  /** Classes and levels in one line. */
  classLine: string;
  level: number;
  hp: { current: number; max: number; temp: number };
  ac: number;
  conditions: string[];
}

interface Person {
  id: string;
  kind: "pc" | "npc";
  name: string;
  ownerId: string | null;
  portraitFileId: string | null;
  /** Of the sheet on an outside service. */
  ddbUrl: string | null;
  /** The monster of the rules that it was made from. */
  srdMonster: string | null;
}

/**
 * A character of a campaign. Its owner and the game master have it with the whole sheet, as the server keeps
 * it: the sheet is written back whole, with all that this version does not know.
 */
export type Character = Person &
  (
    | { full: true; sheet: Readonly<Record<string, unknown>> }
    | { full: false; summary: CharacterSummary }
  );
