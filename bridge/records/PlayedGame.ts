import {
  amount,
  evenEmpty,
  flag,
  id,
  ifList,
  listOf,
  optional,
  or,
  orNull,
  shape,
  text,
  timeOrLongAgo,
} from "../shape";
import { type Audience, audience } from "./Audience";

/** A game that somebody has played, with the time that they have spent on it. */
export interface PlayedGame {
  /** The name in the form by which the server tells games apart. */
  key: string;
  name: string;
  /** The id of the cover picture. */
  cover: string | null;
  seconds: number;
  lastPlayedAt: string;
  favorite: boolean;
  /** Its owner alone sees it. */
  hidden: boolean;
  /** The play time comes from Steam. */
  steam: boolean;
}

export interface PlayedGames {
  games: PlayedGame[];
  visibility: Audience;
  /** False when somebody keeps their list from the viewer. One's own comes without it. */
  shared?: boolean;
}

const games = listOf(
  shape<PlayedGame>({
    key: text,
    name: text,
    cover: orNull(id),
    seconds: or(amount, 0),
    lastPlayedAt: timeOrLongAgo,
    favorite: or(flag, false),
    hidden: or(flag, false),
    steam: or(flag, false),
  }),
);

export const playedGames = shape<PlayedGames>({
  games,
  visibility: or(audience, "friends"),
  shared: optional(flag),
});

/** A game that a search has found, played or not. */
export interface FoundGame {
  key: string;
  name: string;
  cover: string | null;
  year: number | null;
}

export interface FoundGames {
  games: FoundGame[];
  /** Whether the server can search games, which is also where covers come from. */
  available: boolean;
}

export const foundGames = shape<FoundGames>({
  games: listOf(
    shape<FoundGame>({ key: text, name: text, cover: orNull(id), year: orNull(amount) }),
  ),
  available: or(flag, false),
});

/** What a change answers: the part that it has changed. */
export const changedGames = evenEmpty(
  shape<Partial<Pick<PlayedGames, "games" | "visibility">>>({
    games: optional(ifList(games)),
    visibility: optional(audience),
  }),
);
