import { ask } from "../operation";
import type { ReportRequest } from "../records/Report";

/** Reporting a person or a message. */
export const reports = {
  send: ask<[request: ReportRequest], null>(),
};
