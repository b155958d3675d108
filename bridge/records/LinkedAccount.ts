import {
  amount,
  anyOf,
  count,
  evenEmpty,
  flag,
  listOf,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  textUpTo,
  time,
  timeOrLongAgo,
  uuid,
} from "../shape";
import { STREAM_SOURCES, type StreamSource } from "./FriendLiveStream";

/** Outside Nimbro, where people have accounts that they can link. */
export const LINKED_SITES = [...STREAM_SOURCES, "steam"] as const;
export type LinkedSite = (typeof LINKED_SITES)[number];

/** Who hears of my streams on other sites. */
export interface LiveAlertSettings {
  tellFriends: "off" | "all" | "chosen";
  /** By their ids. They stay when somebody else is told. */
  chosen: string[];
  showLive: boolean;
  postInConstellations: boolean;
}

export interface SteamSettings {
  myGames: boolean;
  playing: boolean;
  showLink: boolean;
}

interface Account<Site extends LinkedSite, Settings> {
  provider: Site;
  /** The name of the channel or profile. */
  displayName: string;
  linkedAt: string;
  settings: Settings;
}

export interface StreamAccount extends Account<StreamSource, LiveAlertSettings> {
  /** The stream that runs. Its title may be empty. */
  live: { title: string } | null;
}

export interface SteamAccount extends Account<"steam", SteamSettings> {
  gameCount?: number;
  syncedAt: string | null;
}

export type LinkedAccount = StreamAccount | SteamAccount;

export interface LinkedAccounts {
  /** One for each site at most. */
  accounts: LinkedAccount[];
  /** Whether the server can link accounts of a site. */
  available: Record<LinkedSite, boolean>;
}

const off = or(flag, false);

const streamAccount = shape<StreamAccount>({
  provider: oneOf(...STREAM_SOURCES),
  displayName: text,
  linkedAt: timeOrLongAgo,
  settings: evenEmpty(
    shape<LiveAlertSettings>({
      tellFriends: or(oneOf("all", "chosen"), "off"),
      chosen: listOf(uuid),
      showLive: off,
      postInConstellations: off,
    }),
  ),
  live: orNull(shape({ title: or(textUpTo(140), "") })),
});

const steamAccount = shape<SteamAccount>({
  provider: oneOf("steam"),
  displayName: text,
  linkedAt: timeOrLongAgo,
  settings: evenEmpty(shape<SteamSettings>({ myGames: off, playing: off, showLink: off })),
  gameCount: optional(amount),
  syncedAt: orNull(time),
});

const linkedAccount = anyOf(streamAccount, steamAccount);

export const linkedAccounts = shape<LinkedAccounts>({
  accounts: listOf(linkedAccount),
  available: evenEmpty(shape({ twitch: off, kick: off, steam: off })),
});

/** What a change of its settings answers. */
export const changedAccount = evenEmpty(shape({ account: orNull(linkedAccount) }));

/** How many games Steam has told of, and whether it shares the person's list at all. */
export const steamSync = evenEmpty(shape({ count, publicGames: or(flag, true) }));
