import { build } from "../../../bridge/build";
import { readFeed } from "../../../bridge/origin";

/** A release can't be talked into taking its updates from anywhere else. */
export const UPDATE_FEED = readFeed(
  build.release ? build.updateFeed : (process.env.NIMBRO_UPDATE_FEED ?? build.updateFeed),
);
