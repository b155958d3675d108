// What later folders show inside a constellation. Space and home fill it; an empty slot takes its way in with it.
import type { ComponentType, ReactNode } from "react";
import type { DiscordVoiceRoom } from "../../../bridge/records/constellations/Voice";
import type { BotButton } from "../../../bridge/records/MessageCards";
import type { User } from "../../../bridge/records/User";

interface Dialog {
  constellationId: string;
  onClose: () => void;
}

export interface ConstellationSlots {
  /** How much of the constellation reaches me. */
  NotifySettings?: ComponentType<Dialog>;
  /** What I have answered when I joined. */
  YourAnswers?: ComponentType<Dialog>;
  /** What those who join are asked, in place of what they see then. It waits for their welcome. */
  Onboarding?: ComponentType<{ waits: boolean; children: ReactNode }>;
  /** Asks before somebody is banned. */
  BanDialog?: ComponentType<Dialog & { person: User; onBanned: () => void }>;
  /** Over a chat while the server can't be heard. */
  ReconnectingBanner?: ComponentType;
  /** Over a chat while nobody may join. */
  RaidBanner?: ComponentType<{ constellationId: string }>;
  /** Under the message of a bot. */
  BotButtons?: ComponentType<{
    constellationId: string;
    messageId: string;
    buttons: readonly BotButton[];
  }>;
  /** Who is in the voice channel on Discord that goes with a voice nebula. */
  DiscordVoice?: ComponentType<{ discord: DiscordVoiceRoom }>;
  /** Over the dashboard: the constellations that I am banned from. */
  YourBans?: ComponentType;
}

export const constellationSlots: ConstellationSlots = {};
