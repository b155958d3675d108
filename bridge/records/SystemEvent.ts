import { isRecord } from "../checks";
import {
  amount,
  anyOf,
  flag,
  id,
  listOf,
  nullable,
  oneOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
} from "../shape";

/** The line that a message carries in place of a body. The sender is the one who acted. */
export type SystemEvent =
  | { type: "created"; name: string | null }
  /** Without a name, the name was removed. */
  | { type: "renamed"; name: string | null }
  | { type: "added"; userIds: string[] }
  | { type: "removed"; userId: string }
  | { type: "left" }
  | {
      type: "call";
      status: "ringing" | "ongoing" | "ended" | "missed" | "declined";
      video: boolean;
      durationSec: number | null;
    }
  | { type: "photo"; removed: boolean }
  | { type: "watch"; title: string }
  /** `movedTo` is the new group in which the call carries on. */
  | { type: "callAdd"; userIds: string[]; movedTo?: string | null }
  | { type: "cxJoined"; name: string }
  | { type: "cxMilestone"; name: string; years?: number; members?: number }
  /** One that can't be read. Its line has the time only. */
  | { type: "unknown" };

type Kind<Type extends SystemEvent["type"]> = Extract<SystemEvent, { type: Type }>;

const userIds = listOf(id);

export const systemEvent = anyOf(
  shape<Kind<"created">>({ type: oneOf("created"), name: orNull(text) }),
  shape<Kind<"renamed">>({ type: oneOf("renamed"), name: orNull(text) }),
  shape<Kind<"added">>({ type: oneOf("added"), userIds }),
  shape<Kind<"removed">>({ type: oneOf("removed"), userId: id }),
  shape<Kind<"left">>({ type: oneOf("left") }),
  shape<Kind<"call">>({
    type: oneOf("call"),
    status: oneOf("ringing", "ongoing", "ended", "missed", "declined"),
    video: or(flag, false),
    durationSec: orNull(amount),
  }),
  shape<Kind<"photo">>({ type: oneOf("photo"), removed: or(flag, false) }),
  shape<Kind<"watch">>({ type: oneOf("watch"), title: text }),
  shape<Kind<"callAdd">>({ type: oneOf("callAdd"), userIds, movedTo: nullable(id) }),
  shape<Kind<"cxJoined">>({ type: oneOf("cxJoined"), name: text }),
  shape<Kind<"cxMilestone">>({
    type: oneOf("cxMilestone"),
    name: text,
    years: optional(amount),
    members: optional(amount),
  }),
);

/** Without its event, a message would count as one that somebody wrote. */
export const eventOfMessage: Reader<SystemEvent | null> = (value) =>
  isRecord(value) ? or(systemEvent, { type: "unknown" })(value) : null;
