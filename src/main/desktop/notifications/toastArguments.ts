// What a toast hands back when it is pressed. Windows keeps toasts longer than the app runs, so all
// that a press needs travels in them.
import { isOneOf, isRecord, isShortText, isText } from "../../../../bridge/checks";
import { TOAST_BUTTONS, type ToastButtonId } from "../../../../bridge/records/NotificationRequest";
import { isConversationId, isNotificationKey } from "./checks";

const PAYLOAD_MAX = 2000;
const USER_ID_MAX = 60;

export interface ToastPayload {
  key: string;
  conversationId: string | null;
  /** Whose notification it was. */
  userId: string | null;
  /**
   * Absent for a press on the toast itself or a reply.
   */
  button?: ToastButtonId;
}

/**
 * `JSON.stringify` leaves out an undefined button, and base64url has no "+", "/" or "=", so the
 * result needs no escaping among the arguments.
 */
function encodePayload({ key, conversationId, userId, button }: ToastPayload): string {
  const fields = { k: key, c: conversationId, a: button, u: userId };
  return Buffer.from(JSON.stringify(fields)).toString("base64url");
}

export const clickArguments = (payload: ToastPayload) => `type=click&g=${encodePayload(payload)}`;
export const replyArguments = (payload: ToastPayload) => `type=reply&g=${encodePayload(payload)}`;
export const actionArguments = (payload: ToastPayload, index: number) =>
  `type=action&index=${index}&g=${encodePayload(payload)}`;

function parse(payload: string): unknown {
  // Decoding skips characters it doesn't know, so bad input fails only in `JSON.parse`: "!!!"
  // decodes to nothing, which is no JSON.
  try {
    return JSON.parse(Buffer.from(payload, "base64url").toString());
  } catch {
    return null;
  }
}

/**
 * Without a sound key there is no payload. The other fields fail one by one: a bad id becomes
 * null, and an unknown button is left out, which turns the press into a click.
 */
export function payloadFrom(given: string): ToastPayload | null {
  const payload = new URLSearchParams(given).get("g");
  const fields = isText(payload, PAYLOAD_MAX) && parse(payload);
  if (!isRecord(fields) || !isNotificationKey(fields.k)) return null;
  const { k: key, c, a, u } = fields;
  return {
    key,
    conversationId: isConversationId(c) ? c : null,
    userId: isShortText(u, USER_ID_MAX) ? u : null,
    ...(isOneOf(a, TOAST_BUTTONS) && { button: a }),
  };
}
