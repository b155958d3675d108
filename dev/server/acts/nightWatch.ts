import { report } from "../world/team";

/** What members tell of one another. */
export const NIGHT_WATCH_ACTS = { report };
