import type { User } from "../../../../bridge/records/User";
import { firstName } from "../../../people/basics/names";
import type { Detail } from "../../basics/details";

/** Of the people beside me, those who are my friends come first. */
export function othersIn(
  { members }: Pick<Detail, "members">,
  meId: string,
  isFriend: (id: string) => boolean,
) {
  const others = members.flatMap(({ user }): User[] =>
    user.bot || user.id === meId ? [] : [user],
  );
  const friends = others.filter(({ id }) => isFriend(id));
  return { friends, people: [...friends, ...others.filter(({ id }) => !isFriend(id))] };
}

export function whoIsHere(friends: readonly User[], memberCount: number): string {
  const [first, second, ...more] = friends.map(firstName);
  const others = memberCount - 1;
  if (!first) return `${others.toLocaleString()} ${others === 1 ? "person is" : "people are"} here`;
  if (!second) return `${first} (your friend) is here`;
  if (more.length === 0) return `${first} and ${second} (your friends) are here`;
  return `${first}, ${second} and ${more.length} more of your friends are here`;
}

/** Cuts a text at each "#word". What names one of the nebulas is told apart. */
export const splitAtNebulas = (text: string, names: ReadonlySet<string>) =>
  text.split(/(#[\w-]+)/).map((piece, at) => ({
    piece,
    at,
    isNebula: piece.startsWith("#") && names.has(piece.slice(1).toLowerCase()),
  }));

/** Whether any role opens nebulas. */
export const hasUnlocks = ({ unlocks }: Pick<Detail, "unlocks">) => Object.keys(unlocks).length > 0;

/** The names of the nebulas that these roles open, each once. */
export const openedBy = ({ unlocks }: Pick<Detail, "unlocks">, roleIds: readonly string[]) => [
  ...new Set(roleIds.flatMap((id) => unlocks[id] ?? [])),
];
