// How much of a nebula reaches me.
import type { Nebula, NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../details";

export const LEVEL_NAMES: Record<NotifyLevel, string> = {
  all: "All messages",
  mentions: "Only @mentions",
  none: "Nothing",
};

/** Of its one desktop notification. */
export const notificationKeyOf = (conversationId: string) => `nebula:${conversationId}`;

/** The constellation's, unless it has one of its own. */
export const levelOf = ({ notify }: Pick<Nebula, "notify">, { me }: Pick<Detail, "me">) =>
  notify ?? me.notify;

export const isUnread = (
  nebula: Pick<Nebula, "unreadCount" | "notify">,
  detail: Pick<Detail, "me">,
): boolean => nebula.unreadCount > 0 && levelOf(nebula, detail) !== "none";

export const isQuiet = ({ mutedUntil }: Pick<Nebula, "mutedUntil">, now = Date.now()): boolean =>
  mutedUntil !== null && Date.parse(mutedUntil) > now;

/** Worth a way there by the keys. The nebula that is open has none. */
export const hasNews = (
  nebula: Pick<Nebula, "id" | "kind" | "notify" | "mentionCount" | "unreadCount">,
  detail: Pick<Detail, "me">,
  openId: string | undefined,
): boolean =>
  nebula.kind === "text" &&
  nebula.id !== openId &&
  (nebula.mentionCount > 0 || isUnread(nebula, detail));
