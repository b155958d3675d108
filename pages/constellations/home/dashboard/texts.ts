// What cards of constellations say, whichever list they stand in.
import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { memberCountLabel } from "../../../chat/basics/titles";
import { firstName } from "../../../people/basics/names";
import { friendsInIt } from "../../basics/ways/joining";

type Counts = Pick<DirectoryEntry, "memberCount" | "onlineCount">;
type Openness = Pick<DirectoryEntry, "visibility" | "friends">;

/** "12 members · 3 online". */
export const countsText = ({ memberCount, onlineCount }: Counts) =>
  `${memberCountLabel(memberCount)} · ${onlineCount.toLocaleString()} online`;

/** Who is let in, where I know nobody. */
const openness = ({ visibility }: Openness) =>
  visibility === "approval" ? "A moderator lets people in" : "Anyone can join";

export const friendsText = (entry: Openness) => friendsInIt(entry.friends) || openness(entry);

/** The same where there is little room: "Ada and 2 more are in it". */
export function friendsHint(entry: Openness): string {
  const [first, ...others] = entry.friends;
  if (!first || others.length === 0) return friendsText(entry);
  return `${firstName(first)} and ${others.length} more are in it`;
}
