/*
 * Checks a report from a page and posts it to the server, or refuses it.
 */
import { hasOnlyFields, isBoolean, isOneOf, isText, isUserId } from "../../../bridge/checks";
import type { reports } from "../../../bridge/groups/reports";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { REASONS, REPORT_DETAILS_MAX } from "../../../bridge/records/Report";
import { done } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

/**
 * The field checks judge only what is there, so the last line adds what must be there: a reason,
 * and a message or a person. A conversationId doesn't count as either.
 */
const isReportRequest = (value: unknown) =>
  hasOnlyFields(value, {
    messageId: isUserId,
    conversationId: isUserId,
    userId: isUserId,
    reason: (reason) => isOneOf(reason, REASONS),
    details: (details) => isText(details, REPORT_DETAILS_MAX),
    block: isBoolean,
  }) && Boolean(value.reason && (value.messageId || value.userId));

export const reportsHandlers: HostSide<typeof reports> = {
  send: (report) => (isReportRequest(report) ? done(request("POST", "/reports", report)) : REFUSED),
};
