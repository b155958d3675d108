export const REASONS = [
  "spam",
  "harassment",
  "hate",
  "sexual",
  "violence",
  "self_harm",
  "other",
] as const;
export type ReportReason = (typeof REASONS)[number];

export const REPORT_DETAILS_MAX = 1000;

/** About a message in its chat, or about a person. */
export interface ReportRequest {
  messageId?: string;
  conversationId?: string;
  userId?: string;
  reason: ReportReason;
  details?: string;
  /** Block the person as well. */
  block?: boolean;
}
