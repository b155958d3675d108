import { flag, id, listOf, or, orNull, shape, text, time, timeOrLongAgo } from "../shape";

/** A site or app that somebody signed in to with their account. */
export interface ConnectedApp {
  appId: string;
  name: string;
  /** From Nimbro's own makers. */
  firstParty: boolean;
  /** An HTTPS address. */
  website: string | null;
  /** What it may see beside name and photo: "email" and "roles". */
  scopes: string[];
  /** The names of those whose roles it may see. */
  constellations: string[];
  /** When it was allowed. */
  since: string;
  lastUsedAt: string | null;
}

export const connectedApp = shape<ConnectedApp>({
  appId: id,
  name: text,
  firstParty: or(flag, false),
  website: orNull(text),
  scopes: listOf(text),
  constellations: listOf(text),
  since: timeOrLongAgo,
  lastUsedAt: orNull(time),
});
