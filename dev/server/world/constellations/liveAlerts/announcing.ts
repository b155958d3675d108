// What constellations tell of streams and videos elsewhere.
import type { AlertPost } from "../../../../../bridge/records/constellations/LiveAlerts";
import type { FriendLiveStream } from "../../../../../bridge/records/FriendLiveStream";
import type { Message } from "../../../../../bridge/records/Message";
import type { AlertSite, LiveCard } from "../../../../../bridge/records/MessageCards";
import {
  DEFAULT_LIVE_MESSAGE,
  DEFAULT_VIDEO_MESSAGE,
} from "../../../../../pages/constellations/integrations/alerts/templates";
import { post } from "../../chats/sending";
import type { Person } from "../../people";
import { randomDigits } from "../../random";
import type { World } from "../../world";
import { toolBotIn } from "../bots/bots";
import { type Constellation, constellationsOf } from "../constellation";
import { channelPage, findChannel } from "./channels";
import { alertsOf, isChannel } from "./rules";

/**
 * Posts cards about streams and videos through each constellation's tool bot. `announceStream`
 * starts from a channel and goes through all constellations of the world, while `announceMember`
 * starts from a person and goes through theirs. Both build a card and pass it to `tell`, which
 * finds the nebula, fills in the words and adds the ping. The settings come from `alertsOf`.
 */
const PICTURE = { width: 640, height: 360 };

/**
 * Other words in braces stay in the message as they were typed.
 */
const PLACES = /\{(streamer|title|game)\}/g;

function wordsFor(template: string, { kind, channelName, title, game }: LiveCard): string {
  const usual = kind === "video" ? DEFAULT_VIDEO_MESSAGE : DEFAULT_LIVE_MESSAGE;
  const filled = new Map([
    ["streamer", channelName],
    ["title", title],
    ["game", game ?? ""],
  ]);
  // All places are filled in one pass, so a title that itself contains "{game}" is left alone.
  // With no game, "{streamer} plays {game}" becomes "nova plays " for the channel nova.
  return (template || usual).replace(PLACES, (_, name) => filled.get(name) ?? "");
}

/** Null when its nebula has gone. */
function tell(
  world: World,
  constellation: Constellation,
  { nebulaId, ping, message }: AlertPost,
  card: LiveCard,
): Message | null {
  const nebula = constellation.nebulas.find(({ id }) => id === nebulaId);
  if (!nebula) return null;
  const isForAll = ping === "everyone" || ping === "here";
  const role = constellation.roles.find(({ id }) => id === ping);
  // When the role has been deleted this is undefined, and the message goes out without a ping.
  const called = isForAll ? ping : role?.name;
  const { url, title } = card;
  return post(world, toolBotIn(world, constellation), nebula.chat, {
    body: `${called ? `@${called} ` : ""}${wordsFor(message, card)}\n${url}`,
    mentionEveryone: isForAll,
    mentionRoles: role ? [role.id] : [],
    linkPreview: { url, title, image: PICTURE },
    liveCard: card,
  });
}

type News = Partial<Pick<LiveCard, "title" | "game" | "viewers">>;

/** A channel goes live, or has a new video on YouTube. All who follow it tell of that. */
export function announceStream(world: World, site: AlertSite, channel: string, news: News = {}) {
  // Brings names and addresses to the same bare form, and throws on a bad one before anything is
  // posted.
  const name = findChannel(site, channel);
  const isVideo = site === "youtube";
  const url = isVideo
    ? `https://www.youtube.com/watch?v=${randomDigits(11)}`
    : channelPage(site, name);
  for (const constellation of world.constellations.values()) {
    // One match is enough, since `followChannel` refuses to follow the same channel twice.
    const alert = alertsOf(world, constellation).alerts.find((each) => isChannel(each, site, name));
    const message =
      alert &&
      tell(world, constellation, alert, {
        ...{ kind: isVideo ? "video" : "live", site, url, channelName: alert.channelName },
        ...{ title: "", game: null, viewers: null, ...news },
        watchNebulaId: alert.watchNebulaId,
      });
    // Written into the kept alert itself, and only if something was posted: with its nebula gone,
    // the old time stays.
    if (message) alert.lastAlertAt = message.createdAt;
  }
}

/** Somebody is live on their own channel, and wants their constellations to know. */
export function announceMember(
  world: World,
  me: Person,
  channelName: string,
  { source: site, url, title, game }: FriendLiveStream,
): void {
  const card = { kind: "live", site, url, channelName, title, game } as const;
  for (const constellation of constellationsOf(world, me)) {
    const { members } = alertsOf(world, constellation);
    if (members)
      tell(world, constellation, members, { ...card, viewers: null, watchNebulaId: null });
  }
}
