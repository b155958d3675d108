/*
 * Turns unchecked values into the places a message can be forwarded to and into the outcome of
 * forwarding it. Both name a chat by its conversation id, so an outcome can be matched to the
 * places chosen.
 */
import { anyOf, id, listOf, oneOf, optional, or, orNull, shape, text } from "../shape";

/** A place that a message can be forwarded to. */
export type ForwardTarget = { conversationId: string; title: string; subtitle?: string | null } & (
  | { kind: "dm"; userId: string; avatarVersion: string | null }
  | { kind: "group" }
  | { kind: "nebula"; constellationId: string; color?: string; iconVersion: string | null }
);

export interface ForwardOutcome {
  sent: { conversationId: string }[];
  /** `reason` is a sentence for the user. */
  failed: { conversationId: string; reason: string }[];
}

type Target<Kind> = Extract<ForwardTarget, { kind: Kind }>;

const place = { conversationId: id, title: text, subtitle: optional(text) };

/**
 * The group shape has to stay last: its `kind` takes any value, so a "dm" without a usable
 * `userId` also ends up as a group.
 */
export const forwardTarget = anyOf(
  shape<Target<"dm">>({ ...place, kind: oneOf("dm"), userId: id, avatarVersion: orNull(id) }),
  shape<Target<"nebula">>({
    ...place,
    kind: oneOf("nebula"),
    constellationId: id,
    color: optional(id),
    iconVersion: orNull(id),
  }),
  // Any other place is drawn as a group.
  shape<Target<"group">>({ ...place, kind: () => "group" }),
);

export const FORWARD_FAILED = "Couldn't forward it. Try again.";

/**
 * A failure without a readable reason still counts, with the general sentence in its place.
 */
export const forwardOutcome = shape<ForwardOutcome>({
  sent: listOf(shape({ conversationId: id })),
  failed: listOf(shape({ conversationId: id, reason: or(text, FORWARD_FAILED) })),
});
