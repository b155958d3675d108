import { isRecord } from "../../../bridge/checks";
import { systemEvent } from "../../../bridge/records/SystemEvent";
import { UNFIT } from "../../../bridge/shape";

const VERSIONED_FIELDS = ["eventLine", "eventLine2", "eventLine3", "eventLine4"];
const DEEPEST = 8;

/**
 * The server sends newer kinds of system event under versioned field names, with a text in "body"
 * for the apps that don't know them. Each that this one knows is moved to "event", in place. So is
 * one that comes without a text, since its message would be empty.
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
    const isKnown = systemEvent(event) !== UNFIT;
    if (message.event === null && (isKnown || (isRecord(event) && !message.body))) {
      message.event = event;
      message.body = "";
    }
    delete message[field];
  }
}
