// The server on Discord that a constellation is linked to. Its channels are paired with nebulas.
import {
  anyOf,
  flag,
  id,
  listOf,
  nullOr,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  timeOrLongAgo,
} from "../../shape";

export interface DiscordChannel {
  id: string;
  /** Without "#". */
  name: string;
  /** The category that it lies in. */
  parent?: string;
  voice: boolean;
}

export interface DiscordPair {
  id: string;
  discordChannelId: string;
  /** As it was last known: the channel may be gone. */
  discordChannelName: string;
  nebulaId: string;
  /** Never true of voice. */
  paused: boolean;
}

/** What crosses over, beside messages and replies. */
export interface DiscordSettings {
  edits: boolean;
  files: boolean;
  names: boolean;
  everyone: boolean;
  autoBridge: boolean;
}

export interface DiscordBridge {
  /** That of the server on Discord. */
  guildName: string;
  connectedAt: string;
  connectedBy: { displayName: string } | null;
  /** The bot that carries it all has been removed there. */
  lost: boolean;
  pairs: DiscordPair[];
  voicePairs: DiscordPair[];
  settings: DiscordSettings;
  /** Those made since, of which nobody has said yet what becomes of them. */
  newChannels: DiscordChannel[];
}

/** Where the Nimbro server has no app on Discord, nothing can be linked. */
export type DiscordBridgeInfo =
  | { available: false }
  | {
      available: true;
      bridge: DiscordBridge | null;
      /** In their order there. */
      channels: DiscordChannel[];
      voiceChannels: DiscordChannel[];
    };

const off = or(flag, false);

export const discordChannel = shape<DiscordChannel>({
  id,
  name: or(text, ""),
  parent: optional(text),
  voice: off,
});

const pair = shape<DiscordPair>({
  id,
  discordChannelId: id,
  discordChannelName: or(text, ""),
  nebulaId: id,
  paused: off,
});

const settings = shape<DiscordSettings>({
  edits: off,
  files: off,
  names: off,
  everyone: off,
  autoBridge: off,
});

const bridge = shape<DiscordBridge>({
  guildName: or(text, ""),
  connectedAt: timeOrLongAgo,
  connectedBy: orNull(shape({ displayName: text })),
  lost: off,
  pairs: listOf(pair),
  voicePairs: listOf(pair),
  settings: (value) => settings(Object(value)),
  newChannels: listOf(discordChannel),
});

export const discordBridgeInfo = anyOf(
  shape<DiscordBridgeInfo & { available: false }>({ available: oneOf(false) }),
  shape<DiscordBridgeInfo & { available: true }>({
    available: or(oneOf(true), true),
    bridge: nullOr(bridge),
    channels: listOf(discordChannel),
    voiceChannels: listOf(discordChannel),
  }),
);
