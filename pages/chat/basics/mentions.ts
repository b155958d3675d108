// Finding @mentions in a message, and suggesting them while one is typed.
import type { Message } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";

export const MENTION_PATTERN = /(?<![\w@.])@([A-Za-z0-9](?:[\w.]*[A-Za-z0-9])?)/g;
const TYPED_MENTION = /(?<![^\s(])@([\p{L}\p{M}\p{N}\p{Cf}_.]{0,20})$/u;
const EVERYBODY = ["everyone", "here"] as const;

/** What mentions need to know of a constellation's role. */
export interface MentionableRole {
  id: string;
  name: string;
  kind: string;
  mentionable: boolean;
}

export interface MentionPiece {
  text: string;
  /** Null for plain text. */
  user: User | null;
}

export type GroupMentionPiece =
  | { kind: "text" | "everyone" | "here"; text: string }
  | { kind: "role"; text: string; roleId: string };

export type GroupMentionChoice<Role = MentionableRole> =
  { kind: "everyone" | "here" } | { kind: "role"; role: Role };

export interface MentionQuery {
  query: string;
  /** The index of the @. */
  start: number;
}

export function splitMentions(text: string, people: readonly User[]): MentionPiece[] {
  if (!text.includes("@") || people.length === 0) return [{ text, user: null }];
  const pieces: MentionPiece[] = [];
  let done = 0;
  for (const { 0: mention, index } of text.matchAll(MENTION_PATTERN)) {
    const name = mention.slice(1).toLowerCase();
    const user = people.findLast(({ username }) => username.toLowerCase() === name);
    if (!user) continue;
    if (index > done) pieces.push({ text: text.slice(done, index), user: null });
    pieces.push({ text: mention, user });
    done = index + mention.length;
  }
  if (done < text.length) pieces.push({ text: text.slice(done), user: null });
  return pieces;
}

const startsWord = (text: string, at: number) => at === 0 || /[\s(]/.test(text.charAt(at - 1));

/** The mention as it is written, when the @ at that index is followed by the whole word. */
function groupWordAt(text: string, at: number, word: string): string | null {
  const end = at + 1 + word.length;
  const written = text.slice(at, end);
  const fits = written.toLowerCase() === `@${word.toLowerCase()}` && !/\w/.test(text.charAt(end));
  return fits ? written : null;
}

type NamedRole = Pick<MentionableRole, "id" | "name">;

function groupMentionAt(text: string, at: number, roles: NamedRole[]): GroupMentionPiece | null {
  for (const kind of EVERYBODY) {
    const written = groupWordAt(text, at, kind);
    if (written) return { kind, text: written };
  }
  for (const role of roles) {
    const written = groupWordAt(text, at, role.name);
    if (written) return { kind: "role", text: written, roleId: role.id };
  }
  return null;
}

export function splitGroupMentions(text: string, roles: readonly NamedRole[]): GroupMentionPiece[] {
  if (!text.includes("@")) return [{ kind: "text", text }];
  const longestFirst = roles
    .filter(({ name }) => name.trim())
    .sort((a, b) => b.name.length - a.name.length);
  const pieces: GroupMentionPiece[] = [];
  let done = 0;
  for (const { index } of text.matchAll(/@/g)) {
    if (index < done || !startsWord(text, index)) continue;
    const mention = groupMentionAt(text, index, longestFirst);
    if (!mention) continue;
    if (index > done) pieces.push({ kind: "text", text: text.slice(done, index) });
    pieces.push(mention);
    done = index + mention.text.length;
  }
  if (done < text.length) pieces.push({ kind: "text", text: text.slice(done) });
  return pieces;
}

export const roleSizeLabel = (count: number) =>
  `Role · ${count} ${count === 1 ? "person" : "people"}`;

/** Without `myRoleIds`, as outside a constellation, only a personal mention counts. */
export function mentionsMe(
  message: Pick<Message, "mentions" | "mentionEveryone" | "mentionRoles">,
  meId: string,
  myRoleIds?: readonly string[] | null,
): boolean {
  if (message.mentions?.includes(meId)) return true;
  if (!myRoleIds) return false;
  return !!(message.mentionEveryone || message.mentionRoles?.some((id) => myRoleIds.includes(id)));
}

/** The mention that is being typed just before the cursor. */
export function mentionQuery(text: string, cursor: number): MentionQuery | null {
  const match = TYPED_MENTION.exec(text.slice(0, cursor));
  return match && { query: match[0].slice(1), start: match.index };
}

const hasWordStarting = (name: string, start: string) =>
  name.split(/\s+/).some((word) => word.startsWith(start));

function rankOf({ username, displayName }: User, query: string): number {
  const name = displayName.toLowerCase();
  if (username.toLowerCase().startsWith(query)) return 0;
  if (name.startsWith(query)) return 1;
  return hasWordStarting(name, query) ? 2 : -1;
}

export function mentionSuggestions(query: string, people: readonly User[], limit = 6): User[] {
  const typed = query.toLowerCase();
  return people
    .map((user) => ({ user, rank: rankOf(user, typed) }))
    .filter(({ rank }) => rank >= 0)
    .sort((a, b) => a.rank - b.rank || a.user.displayName.localeCompare(b.user.displayName))
    .slice(0, limit)
    .map(({ user }) => user);
}

export function groupMentionSuggestions<Role extends MentionableRole>(
  query: string,
  roles: readonly Role[],
  canEveryone: boolean,
  limit = 4,
): GroupMentionChoice<Role>[] {
  const typed = query.toLowerCase();
  const isOffered = ({ kind, mentionable }: Role) =>
    kind !== "member" && kind !== "owner" && (canEveryone || mentionable);
  const fits = (name: string) => name.startsWith(typed) || hasWordStarting(name, typed);
  return [
    ...EVERYBODY.filter((kind) => canEveryone && fits(kind)).map((kind) => ({ kind })),
    ...roles
      .filter((role) => isOffered(role) && fits(role.name.toLowerCase()))
      .map((role) => ({ kind: "role" as const, role })),
  ].slice(0, limit);
}
