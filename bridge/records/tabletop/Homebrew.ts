import { isRecord } from "../../checks";
import { flag, ifList, listOf, oneOf, or, orNull, shape, text, when, wholeText } from "../../shape";

const HOMEBREW_KINDS = [
  "item",
  "spell",
  "monster",
  "species",
  "subclass",
  "background",
  "feat",
] as const;
export type HomebrewKind = (typeof HOMEBREW_KINDS)[number];

/** As the server keeps it: it is written back whole, with all that this version does not know. */
export type HomebrewData = Readonly<Record<string, unknown>>;

/** What a game master writes of something that they have made up. */
export interface HomebrewWords {
  name: string;
  /** Players can see it. */
  shared: boolean;
  data: HomebrewData;
}

export interface HomebrewEntry extends HomebrewWords {
  id: string;
  kind: HomebrewKind;
}

const entry = shape<HomebrewEntry>({
  id: wholeText,
  kind: oneOf(...HOMEBREW_KINDS),
  name: or(text, ""),
  shared: or(flag, false),
  data: or(when(isRecord), {}),
});

export const homebrew = shape<{ homebrew: HomebrewEntry[] }>({ homebrew: ifList(listOf(entry)) });

/** Null when the server has saved it without telling how. */
export const savedHomebrew = orNull(entry);
