import { ofMediaService } from "../../mediaJoin";
import {
  amount,
  firstOf,
  flag,
  id,
  optional,
  or,
  orNull,
  shape,
  textUpTo,
  when,
} from "../../shape";
import { type MediaJoin, mediaJoin } from "../Call";

/** The voice channel on Discord that a voice nebula is paired with. */
export interface DiscordVoiceRoom {
  channelName: string;
  /** Its address there. */
  url: string;
  people: { name: string; avatar: string | null }[];
}

/** Who is in a voice nebula. */
export interface NebulaVoiceState {
  nebulaId: string;
  callId: string | null;
  userIds: string[];
  live: boolean;
  /** Those who share a screen. */
  sharing: string[];
  /** Those whom a moderator has muted. */
  muted: string[];
  discord?: DiscordVoiceRoom;
}

/** The way into a voice nebula's room for somebody who only looks at a screen there. */
export interface PreviewPass extends MediaJoin {
  /** How long they may. */
  lastsMs: number;
}

/** As the host takes it in a picture's address: a user id there, a slash and a hash. */
const DISCORD_AVATAR = /^\d{5,25}\/(?:a_)?[0-9a-f]{32}$/;
const ADDRESS_MAX = 300;

const people = firstOf(300, id);

const discordVoiceRoom = shape<DiscordVoiceRoom>({
  channelName: or(textUpTo(100), ""),
  // One that is cut would lead elsewhere.
  url: when(
    (value) =>
      typeof value === "string" && value.length <= ADDRESS_MAX && /^https:\/\/\S+$/.test(value),
  ),
  people: firstOf(
    300,
    shape<DiscordVoiceRoom["people"][number]>({
      name: or(textUpTo(100), ""),
      avatar: orNull(when((value) => typeof value === "string" && DISCORD_AVATAR.test(value))),
    }),
  ),
});

export const nebulaVoiceState = shape<NebulaVoiceState>({
  nebulaId: id,
  callId: orNull(id),
  userIds: people,
  live: or(flag, false),
  sharing: people,
  muted: people,
  discord: optional(discordVoiceRoom),
});

export const previewPass = ofMediaService(
  shape<PreviewPass>({ ...mediaJoin.fields, lastsMs: amount }),
);
