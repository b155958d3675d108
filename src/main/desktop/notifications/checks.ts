/*
 * Decides whether an unknown value may be treated as a notification request. `isShowNotification`
 * is the outermost check and hands a `rich` part down to `isRichNotification`, which in turn tests
 * its header and buttons. The key and conversation id checks are also used on what comes back from
 * a pressed toast.
 */
import {
  isBoolean,
  isFilledText,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  isTextLike,
} from "../../../../bridge/checks";
import {
  NOTIFICATION_LIMITS as LIMITS,
  NOTIFICATION_KINDS,
  type NotificationRequest,
  type RichNotification,
  TOAST_BUTTONS,
  type ToastButton,
} from "../../../../bridge/records/NotificationRequest";

/**
 * Tests characters and length only: "../me" fails on both.
 */
const CONVERSATION_ID = /^[0-9a-f-]{36}$/i;
const HEADER_ID = /^[\w:.-]{1,60}$/;

const isFlagOrAbsent = (value: unknown) => value === undefined || isBoolean(value);
const isPicture = (value: unknown) => value === null || typeof value === "string";

const isHeader = (value: unknown) =>
  isRecord(value) && isTextLike(value.id, HEADER_ID) && isText(value.title, LIMITS.headerTitle);

const isToastButton = (value: unknown): value is ToastButton =>
  isRecord(value) &&
  isOneOf(value.id, TOAST_BUTTONS) &&
  isFilledText(value.label, LIMITS.label) &&
  isOneOf(value.style, [undefined, "success", "critical"]);

/**
 * One unfit part refuses the whole value; nothing is repaired or left out.
 */
function isRichNotification(value: unknown): value is RichNotification {
  if (!isRecord(value)) return false;
  // Defaults stand in for undefined alone. A null `attribution` stays null and has to pass its
  // check as it is.
  const { attribution = "", header, picture = null, reply = "", buttons = [] } = value;
  return (
    isOneOf(value.kind, NOTIFICATION_KINDS) &&
    isText(attribution, LIMITS.attribution) &&
    (header === undefined || isHeader(header)) &&
    isPicture(picture) &&
    isFlagOrAbsent(value.hero) &&
    isText(reply, LIMITS.reply) &&
    isFlagOrAbsent(value.callScenario) &&
    isListOf(buttons, isToastButton, 0, LIMITS.buttons)
  );
}

export const isConversationId = (value: unknown): value is string =>
  isTextLike(value, CONVERSATION_ID);

export const isNotificationKey = (value: unknown): value is string => isText(value, LIMITS.key);

/**
 * Title and body may have any length here, as a plain notification cuts them later. A picture may
 * be any string, because its address is tested when it is read or saved.
 */
export const isShowNotification = (value: unknown): value is NotificationRequest =>
  isRecord(value) &&
  isNotificationKey(value.key) &&
  (value.conversationId === null || isConversationId(value.conversationId)) &&
  typeof value.title === "string" &&
  typeof value.body === "string" &&
  isPicture(value.icon) &&
  isFlagOrAbsent(value.call) &&
  (value.rich === undefined || isRichNotification(value.rich));
