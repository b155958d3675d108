import { id, orNull, shape, text, textUpTo, time } from "../shape";

/** A message of one's own that the server sends later. */
export interface ScheduledMessage {
  id: string;
  body: string;
  sendAt: string;
  /** Why the server could not send it. */
  failed: string | null;
}

export const scheduledMessage = shape<ScheduledMessage>({
  id,
  body: textUpTo(4000),
  sendAt: time,
  failed: orNull(text),
});
