import { ask } from "../operation";
import type { ReportRequest } from "../records/Report";
import { nothing } from "../shape";

/** Reporting a person or a message. */
export const reports = {
  send: ask<[request: ReportRequest], null>(nothing),
};
