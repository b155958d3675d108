/**
 * Also matches a word that no domain follows, and so passes over it in one step. A pattern that
 * failed there would begin again at each of its letters: seconds for 50,000 of them.
 */
const WORD_OR_EMAIL = /[\w.%+-]+(@[a-z\d.-]+\.[a-z]{2,})?/gi;
const ID = /\b[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}\b/gi;
const TOKEN = /(?:\bBearer\s+)?[\w-]{32}[\w-]*/g;
const LONG_NUMBER = /\b\d{6}\d*\b/g;
const USER_FOLDER = /([\\/](?:users|home)[\\/])[^\\/\s]+/gi;
const SECRET_QUERY = /[?&](?:token|secret|code|key)=[^&\s]*/gi;

/**
 * A text without what tells of a person or opens a door, cut to `max`. Ids go before tokens, for
 * which they would pass; the cut comes last, since half a secret is no longer recognised.
 */
export const scrubError = (text: string, max: number): string =>
  text
    .replace(WORD_OR_EMAIL, (word, domain?: string) => (domain ? "<email>" : word))
    .replace(ID, "<id>")
    .replace(TOKEN, "<token>")
    .replace(LONG_NUMBER, "<number>")
    .replace(USER_FOLDER, "$1<user>")
    .replace(SECRET_QUERY, "?<hidden>")
    .slice(0, max);
