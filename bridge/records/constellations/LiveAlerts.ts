// Whose streams and videos a constellation tells of.
import {
  evenEmpty,
  flag,
  id,
  ifList,
  listOf,
  oneOf,
  or,
  orNull,
  shape,
  text,
  time,
} from "../../shape";
import { ALERT_SITES, type AlertSite } from "../MessageCards";

/** How it tells of them. */
export interface AlertPost {
  nebulaId: string | null;
  /** Whom it calls: nobody, "everyone", "here" or the holders of a role, by its id. */
  ping: string | null;
  /** With places for what it is about; empty for the usual words. */
  message: string;
}

/** A channel that it follows. */
export interface LiveAlert extends AlertPost {
  id: string;
  site: AlertSite;
  channelName: string;
  /** The voice nebula in which a stream can be watched together. */
  watchNebulaId: string | null;
  lastAlertAt: string | null;
}

export interface LiveAlertsView {
  alerts: LiveAlert[];
  /** For the streams of members who want that; null while off. */
  members: AlertPost | null;
  /** Those that the server can follow, and whether it finds a channel of YouTube by its handle. */
  sites: Record<AlertSite | "youtubeHandles", boolean>;
  canPingEveryone: boolean;
}

const isOn = or(flag, false);

const alertPost = shape<AlertPost>({
  nebulaId: orNull(id),
  ping: orNull(id),
  message: or(text, ""),
});

const liveAlert = shape<LiveAlert>({
  ...alertPost.fields,
  id,
  site: oneOf(...ALERT_SITES),
  channelName: or(text, ""),
  watchNebulaId: orNull(id),
  lastAlertAt: orNull(time),
});

export const liveAlertsView = shape<LiveAlertsView>({
  alerts: ifList(listOf(liveAlert)),
  members: orNull(alertPost),
  sites: evenEmpty(shape({ twitch: isOn, kick: isOn, youtube: isOn, youtubeHandles: isOn })),
  canPingEveryone: isOn,
});
