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
