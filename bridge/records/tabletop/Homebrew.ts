import { isRecord } from "../../checks";
import { flag, ifList, listOf, oneOf, or, shape, text, when, wholeText } from "../../shape";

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

/** What a game master has made up for a campaign. */
export interface HomebrewEntry {
  id: string;
  kind: HomebrewKind;
  name: string;
  /** Players can see it. */
  shared: boolean;
  /** As the server keeps it: it is written back whole, with all that this version does not know. */
  data: Readonly<Record<string, unknown>>;
}

const entry = shape<HomebrewEntry>({
  id: wholeText,
  kind: oneOf(...HOMEBREW_KINDS),
  name: or(text, ""),
  shared: or(flag, false),
  data: or(when(isRecord), {}),
});

export const homebrew = shape<{ homebrew: HomebrewEntry[] }>({ homebrew: ifList(listOf(entry)) });
