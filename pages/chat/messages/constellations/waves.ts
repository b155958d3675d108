import { firstWord } from "../../../people/basics/names";
import { listNames } from "../../basics/titles";

/** "You, Ana and 2 others waved". Null where nobody but me did. */
export function wavesText(
  userIds: readonly string[],
  meId: string,
  nameOf: (userId: string) => string,
): string | null {
  const other = userIds.find((id) => id !== meId);
  if (!other) return null;
  const name = nameOf(other);
  const names = [...(userIds.includes(meId) ? ["You"] : []), firstWord(name) || name];
  const rest = userIds.length - names.length;
  if (rest > 0) names.push(`${rest} ${rest === 1 ? "other" : "others"}`);
  return `${listNames(names, names.length)} waved`;
}
