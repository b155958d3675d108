/** A message of one's own that the server sends later. */
export interface ScheduledMessage {
  id: string;
  body: string;
  sendAt: string;
  /** Why the server could not send it. */
  failed: string | null;
}
