import type { AppEventOf } from "../../../../bridge/records/AppEvent";
import type { NebulaActivity, NebulaAlert } from "../../../../bridge/records/events/constellations";
import { detailOf, loadConstellation } from "../../../constellations/basics/details";
import { loadInboxCounts } from "../../../constellations/basics/lists/inbox";
import {
  loadCards,
  loadFolders,
  loadNews,
  loadPins,
} from "../../../constellations/basics/lists/lists";
import { notificationKeyOf } from "../../../constellations/basics/lists/notify";
import { isShown } from "../../../constellations/basics/lists/reading";
import { keepWordsOf } from "../../../constellations/basics/nebulas/goneTrails";
import { hasChat, nebulaAt } from "../../../constellations/basics/nebulas/nebulas";
import { type CxPlace, useConstellationsPhase } from "../../../constellations/basics/ways/phase";
import { previewsOn, shouldNotify } from "../../../desktop/basics/gate";
import {
  MESSAGE_BUTTONS,
  type Notification,
  notify,
  replyHint,
} from "../../../desktop/basics/notify";
import { reloadSoon } from "../../../foundation/answers/bursts";
import { isMe } from "../../../foundation/answers/session";
import { isCovered } from "../../../foundation/layers/stack";
import { playSound } from "../../../foundation/sounds/playback";
import { quoted } from "../../../foundation/text/previews";
import type { Press } from "../../features/feature";
import { isRestricted } from "../account";
import { enterChat, nebulaChats } from "../constellations";
import { isOnScreen } from "../place";
import type { Handlers } from "./handlers";
import { awaitSignal, tellSignal } from "./signals";

function isForum(place: CxPlace): boolean {
  const nebula = nebulaAt(place);
  return nebula !== undefined && !hasChat(nebula);
}

function bodyOf({ alert, constellationName, preview }: NebulaAlert): string {
  const mention = alert === "mention";
  if (previewsOn())
    return (mention || !constellationName ? "" : `${constellationName}: `) + quoted(preview);
  return `${mention ? "Mentioned you" : "New message"} in ${constellationName || "a constellation"}`;
}

function notifyActivity(event: CxPlace & NebulaActivity & NebulaAlert): void {
  const { conversationId, alert, senderId: id, senderAvatarVersion: avatarVersion } = event;
  const displayName = event.senderName || "Someone";
  const where = `#${event.nebulaName}`;
  const place = `${event.constellationName || "Constellation"} › ${where}`;
  const request: Notification = {
    key: notificationKeyOf(conversationId),
    conversationId,
    title: alert === "mention" ? `${displayName} mentioned you` : `${displayName} · ${where}`,
    body: bodyOf(event),
    rich: {
      kind: alert,
      attribution: `Nimbro · ${place}`,
      header: { id: `chat:${conversationId}`, title: place },
      // Outside its signals nobody would find it in a forum.
      reply: isForum(event) ? undefined : replyHint(`Reply in ${where}`),
      buttons: MESSAGE_BUTTONS.map((button) =>
        button.id === "mute-1h" ? { ...button, label: `Mute ${where} 1 h` } : button,
      ),
    },
  };
  void notify(request, { id, displayName, avatarVersion });
}

function reloadListsSoon(): void {
  reloadSoon(loadCards);
  reloadSoon(loadPins);
  reloadSoon(loadNews);
}

/** Read or muted by a button of its notification, for one: the server tells this app nothing of that. */
function countAnew(conversationId: string): void {
  const place = nebulaChats().get(conversationId);
  if (!place) return;
  reloadListsSoon();
  if (detailOf(place.constellationId)) void loadConstellation(place.constellationId);
}

function alertMe(event: AppEventOf<"constellation:activity">): void {
  if (!event.alert || isMe(event.senderId) || isRestricted()) return;
  playSound("constellationMessage");
  if (shouldNotify()) notifyActivity(event);
}

export const nebulaHandlers: Handlers = {
  "thread:message"({ constellationId, thread: { id, nebulaId }, message }) {
    if (isForum({ constellationId, nebulaId })) tellSignal(message, id);
  },
  "constellations:changed"() {
    reloadListsSoon();
    reloadSoon(loadFolders);
  },
  "constellation:removed": reloadListsSoon,
  "constellation:updated"() {
    reloadSoon(loadPins);
    reloadSoon(loadInboxCounts);
  },
  "thread:deleted": ({ constellationId, nebulaId, threadId }) =>
    keepWordsOf(constellationId, nebulaId, threadId),
  "constellation:event": () => reloadSoon(loadInboxCounts),
  "inbox:changed": () => reloadSoon(loadInboxCounts),
  "constellation:voice"() {
    // Inside a constellation nobody sees who talks in the others. Outside, the lists are loaded anew.
    const { phase, place } = useConstellationsPhase.getState();
    if (phase !== "space" || !place) reloadSoon(loadCards);
  },
  "conversation:unread": ({ conversationId }) => countAnew(conversationId),
  "constellation:activity"(event) {
    reloadListsSoon();
    reloadSoon(loadInboxCounts);
    const { conversationId, constellationId, nebulaId } = event;
    nebulaChats().set(conversationId, { constellationId, nebulaId });
    const isOpen = isOnScreen(conversationId) || (isShown(nebulaId) && !isCovered());
    const isSeen = isOpen && document.hasFocus();
    if (!isSeen) alertMe(event);
    if (!isForum(event)) return;
    // Of a forum only the open signal is seen.
    awaitSignal(event, (signalId) => {
      if (isSeen && !(signalId && isShown(signalId))) alertMe(event);
    });
  },
};

export function takeNebulaPress({ kind, conversationId, button }: Press): boolean {
  if (button || kind !== "nebula") return false;
  if (conversationId) void enterChat(conversationId);
  return true;
}
