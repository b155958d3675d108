import type { User } from "../../../bridge/records/User";

/** What a person is called in a sentence. */
export const firstName = ({ displayName, username }: Pick<User, "displayName" | "username">) =>
  firstWord(displayName) || username;

/** The same, where only the display name is known. */
export const firstWord = (name: string) => name.trim().split(/\s/)[0] ?? "";

/** The most that a search for people takes. */
export const PEOPLE_QUERY_MAX = 32;

/** The username that a search text may mean, without its "@". */
export const usernameIn = (typed: string) =>
  /^@?([\w.-]{2,})$/.exec(typed)?.[1]?.slice(0, PEOPLE_QUERY_MAX);
