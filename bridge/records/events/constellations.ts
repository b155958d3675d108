import type { ConstellationInvite } from "../constellations/Constellation";
import type { NebulaVoiceState } from "../constellations/Voice";

/** A message was written in a nebula. */
export interface NebulaActivity {
  nebulaId: string;
  conversationId: string;
  senderId: string;
  /** User ids. */
  mentions: string[];
}

/** Comes with it when the viewer asked to be told of such a message. */
export interface NebulaAlert {
  alert: "message" | "mention";
  nebulaName: string;
  constellationName: string;
  senderName: string;
  senderAvatarVersion: string | null;
  preview: string;
}

/** A planned event is about to start, or has. */
export interface PlannedEventAlert {
  phase: "reminder" | "started";
  title: string;
  constellationName: string;
  voiceNebulaId: string | null;
  voiceName: string;
  nebulaId: string | null;
  conversationId: string | null;
  /** How many people are in its voice nebula. */
  inVoice: number;
}

export type RemovalReason = "kicked" | "banned" | "taken_down" | "deleted";

type InOneConstellation = { constellationId: string } & (
  | { type: "constellation:updated" }
  | { type: "emoji:changed" }
  | { type: "nightwatch:changed" }
  | { type: "discord:newChannel" }
  | { type: "constellation:removed"; reason: RemovalReason; banReason?: string }
  | ({ type: "constellation:activity" } & NebulaActivity & (NebulaAlert | { alert: null }))
  | { type: "constellation:voice"; voice: NebulaVoiceState }
  | ({ type: "constellation:event"; eventId: string } & (PlannedEventAlert | { phase: "changed" }))
  /** So many people joined within `seconds` that joining is paused. */
  | {
      type: "constellation:raid";
      pausedUntil: string;
      joins: number;
      newAccounts: number;
      seconds: number;
    }
  /** The answer to one's own appeal against a ban. */
  | { type: "constellation:appeal"; decision: "accept" | "deny" }
);

/** Constellations. Their stages and threads are families of their own. */
export type ConstellationEvent =
  | { type: "constellations:changed" }
  | { type: "inbox:changed" }
  | { type: "constellation:invited"; invite: ConstellationInvite }
  | InOneConstellation;
