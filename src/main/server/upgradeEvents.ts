import { isRecord } from "../../../bridge/checks";

const VERSIONED_FIELDS = ["eventLine", "eventLine2", "eventLine3", "eventLine4"];
const DEEPEST = 8;

/**
 * The server sends newer kinds of system event under versioned field names, with a text in "body"
 * for the apps that don't know them. This one does: each is moved to "event", in place.
 */
export function upgradeEvents<Value>(value: Value, depth = 0): Value {
  if (depth > DEEPEST || typeof value !== "object" || value === null) return value;
  if (isRecord(value)) moveEvent(value);
  for (const inner of Object.values(value)) upgradeEvents(inner, depth + 1);
  return value;
}

function moveEvent(message: Record<string, unknown>): void {
  for (const field of VERSIONED_FIELDS) {
    if (!(field in message)) continue;
    const event = message[field];
    if (message.event === null && isRecord(event) && typeof event.type === "string") {
      message.event = event;
      message.body = "";
    }
    delete message[field];
  }
}
