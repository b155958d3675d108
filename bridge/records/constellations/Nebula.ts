import {
  count,
  flag,
  id,
  listOf,
  number,
  oneOf,
  or,
  orNull,
  type Reader,
  shape,
  text,
  time,
  UNFIT,
} from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";
import { type ForumSettings, forumSettings } from "./Forum";

export const NEBULA_KINDS = ["text", "voice", "forum", "stage", "announcement"] as const;
export type NebulaKind = (typeof NEBULA_KINDS)[number];

export const NOTIFY_LEVELS = ["all", "mentions", "none"] as const;
export type NotifyLevel = (typeof NOTIFY_LEVELS)[number];

/** Who may see a nebula, or a category with all that lies in it. */
export interface Gate {
  visibility: "everyone" | "roles";
  /** Those who may, beside the staff. */
  roleIds: string[];
}

/** A trail, as the list of nebulas names it. */
export interface NebulaTrail {
  id: string;
  title: string;
  unread: number;
}

/** One room of a constellation, as the viewer sees it. */
export interface Nebula extends Gate {
  id: string;
  name: string;
  kind: NebulaKind;
  /** None for one that lies loose above the first category. */
  categoryId: string | null;
  /** Inside its category, the smaller first. */
  position: number;
  topic: string | null;
  /** Only the staff may post. */
  readOnly: boolean;
  /** Each member may hide it for themselves. */
  optional: boolean;
  conversationId: string;
  unreadCount: number;
  mentionCount: number;
  lastReadAt: string | null;
  /** The viewer's own level; null follows the constellation's. */
  notify: NotifyLevel | null;
  mutedUntil: string | null;
  /** Of an announcement nebula: the constellations that take its posts over. */
  followers: number;
  /** The places outside in which its messages show too. */
  sharedWith: string[];
  /** Only the staff may start trails. */
  threadsStaffOnly: boolean;
  /** After how many days without a reply its trails or signals close. */
  threadCloseDays: number;
  /** How many people each stage there begins with room for. */
  stageSpeakerLimit: number;
  /** The trails that show below it. */
  threads: NebulaTrail[];
  /** Of a forum alone. */
  forum: ForumSettings | null;
}

/** One that the viewer has not picked, or has put out of sight. */
export type HiddenNebula = Pick<Nebula, "id" | "name" | "kind" | "categoryId" | keyof Gate>;

/** A nebula that the viewer keeps at hand in the main window. */
export interface NebulaPin {
  constellation: ConstellationMark;
  nebula: Nebula;
}

/** A nebula in which the viewer has missed something. */
export interface NebulaNews extends NebulaPin {
  /** The newest message, as one line. */
  last: { sender: string | null; text: string } | null;
}

export const gate = {
  visibility: or(oneOf("everyone", "roles"), "everyone"),
  roleIds: listOf(id),
};

/** One of a kind that this version does not know is no use to it. */
export const nebula = shape<Nebula>({
  ...gate,
  id,
  name: text,
  kind: oneOf(...NEBULA_KINDS),
  categoryId: orNull(id),
  position: or(number, 0),
  topic: orNull(text),
  readOnly: or(flag, false),
  optional: or(flag, false),
  conversationId: id,
  unreadCount: count,
  mentionCount: count,
  lastReadAt: orNull(time),
  notify: orNull(oneOf(...NOTIFY_LEVELS)),
  mutedUntil: orNull(time),
  followers: count,
  sharedWith: listOf(text),
  threadsStaffOnly: or(flag, false),
  threadCloseDays: or(number, 7),
  stageSpeakerLimit: or(number, 25),
  threads: listOf(shape<NebulaTrail>({ id, title: or(text, ""), unread: count })),
  forum: orNull(forumSettings),
});

export const hiddenNebula = shape<HiddenNebula>({
  ...gate,
  id,
  name: text,
  kind: or(oneOf(...NEBULA_KINDS), "text"),
  categoryId: orNull(id),
});

export const nebulaNews = shape<NebulaNews>({
  constellation: constellationMark,
  nebula,
  last: orNull(
    shape<NonNullable<NebulaNews["last"]>>({
      sender: (value) => {
        const person = shape({ displayName: text })(value);
        return person === UNFIT ? null : person.displayName;
      },
      text,
    }),
  ),
});

/** The server tells of its constellation beside it. */
const sentPin = shape({
  constellationId: id,
  constellationName: text,
  color: constellationMark.fields.color,
  iconVersion: constellationMark.fields.iconVersion,
  nebula,
});

export const nebulaPin: Reader<NebulaPin> = (value) => {
  const sent = sentPin(value);
  if (sent === UNFIT) return UNFIT;
  const { constellationId, constellationName, nebula, ...look } = sent;
  return { constellation: { id: constellationId, name: constellationName, ...look }, nebula };
};
