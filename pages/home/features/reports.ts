import { Report } from "../dialogs/Report";
import type { Feature } from "./feature";

/** Telling the team about somebody, or about a message. */
export const reports: Feature = {
  layers: { report: Report },
};
