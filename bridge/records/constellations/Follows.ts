// Announcements that one constellation takes over from another.
import { flag, id, listOf, or, shape, text } from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";

/** A constellation, as lists of follows name it. */
interface Party extends Omit<ConstellationMark, "id"> {
  constellationId: string;
}

/** One of the viewer's, with the nebulas that may take posts over. */
export interface FollowTarget extends Party {
  nebulas: { id: string; name: string; following: boolean }[];
}

/** Who follows an announcement nebula, as that one's constellation sees it. */
export interface FollowerEntry extends Party {
  followId: string;
  /** That takes the posts. */
  nebulaName: string;
}

/** What a constellation follows. */
export interface FollowEntry {
  followId: string;
  targetNebulaId: string;
  sourceName: string;
  sourceNebulaName: string;
}

const { name, color, iconVersion } = constellationMark.fields;
const party = { constellationId: id, name, color, iconVersion };

export const followTarget = shape<FollowTarget>({
  ...party,
  nebulas: listOf(shape({ id, name: text, following: or(flag, false) })),
});

export const followerEntry = shape<FollowerEntry>({
  ...party,
  followId: id,
  nebulaName: or(text, ""),
});

export const followEntry = shape<FollowEntry>({
  followId: id,
  targetNebulaId: id,
  sourceName: or(text, ""),
  sourceNebulaName: or(text, ""),
});
